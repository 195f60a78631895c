import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PlayMark } from '@/components/drawing/PlayMark'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'

/** A film that does not play here. The picture host keeps a picture beside it; without one it is black. */
export const StillFilm = ({ path, style }: { path?: string; style: StyleProp<ViewStyle> }) => (
  <View style={[styles.film, style]}>
    <DVAsyncImage imagePath={path?.replace(/\.\w+$/, '.jpg')} style={styles.picture} />
    <View style={styles.mark}>
      <PlayMark width={unit(60)} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  film: { backgroundColor: '#000', overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  mark: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
