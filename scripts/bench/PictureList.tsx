/** A thousand picture cards flying by; with "?boxes" the same list made of empty boxes. */
import { registerRootComponent } from 'expo'
import { StyleSheet, Text, View } from 'react-native'
import { generalIcons } from '@/components/widget/icons'
import { MasonryColumns } from '@/components/widget/MasonryColumns'
import { usePictureHeight } from '@/components/widget/usePictureHeight'
import { DVAsyncImage } from '@/net/DVAsyncImage'
import { hideSplash } from '@/platform/splash'

const WIDTH = 180
const TEXT_HEIGHT = 84
const cards = Array.from({ length: 1000 }, (_, index) => ({ id: String(index), path: `pictures/${index}.png` }))
const isEmpty = location.search === '?boxes'

/** Built like the newspaper cards of the home page. */
function PictureCard({ path }: { path: string }) {
  const { height, source, onLoad } = usePictureHeight(path, WIDTH)
  return (
    <View style={styles.card}>
      <DVAsyncImage imagePath={source} resizeMode="stretch" style={[styles.picture, { height }]} onLoad={onLoad} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          第{path}期 天机诗与生肖图解，三期必中一期
        </Text>
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.series}>
            彩色图库
          </Text>
          <DVAsyncImage defaultImage={generalIcons('icon_heart')} style={styles.heart} />
          <Text style={styles.likes}>赞</Text>
        </View>
      </View>
    </View>
  )
}

const EmptyBox = () => <View style={styles.box} />

hideSplash()
registerRootComponent(() => (
  <MasonryColumns
    data={cards}
    keyExtractor={({ id }) => id}
    renderItem={({ item }) => (isEmpty ? <EmptyBox /> : <PictureCard path={item.path} />)}
  />
))

const styles = StyleSheet.create({
  card: {
    width: WIDTH,
    margin: 4,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#ddd',
    overflow: 'hidden',
    backgroundColor: '#fff',
  },
  box: { width: WIDTH, height: WIDTH + TEXT_HEIGHT, margin: 4, backgroundColor: '#eee' },
  picture: { width: WIDTH, backgroundColor: '#f0f0f0' },
  texts: { height: TEXT_HEIGHT, padding: 8 },
  title: { fontSize: 16, fontWeight: '600', color: '#434343' },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 4 },
  series: { flex: 1, fontSize: 14, color: '#AEAEB1' },
  heart: { width: 15, height: 15 },
  likes: { marginLeft: 4, fontSize: 14, color: '#656565' },
})
