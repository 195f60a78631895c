import { observer } from 'mobx-react-lite'
import { ActivityIndicator, FlatList, StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'
import { AvatarCell } from './AvatarCell'
import { useAvatarChoice } from './useAvatarChoice'

export default observer(function ModifyUserPicture() {
  const { bottom } = DVUseInsets()
  const { current, selected, select, catalogue, hasChanged, confirm } = useAvatarChoice()
  if (!catalogue) return <ActivityIndicator size="large" color={GREEN} style={styles.screen} />
  return (
    <View style={styles.screen}>
      <FlatList
        data={catalogue}
        numColumns={3}
        keyExtractor={(path, index) => `${index} ${path}`}
        renderItem={({ item, index }) => (
          <AvatarCell
            path={item}
            label={`头像${index + 1}`}
            isSelected={item === selected}
            isCurrent={item === current}
            onPress={() => select(item)}
          />
        )}
        ListHeaderComponent={
          <DVAsyncImage key={selected} imagePath={selected} defaultImage={getImage('icon_head.png')} style={styles.preview} />
        }
        showsVerticalScrollIndicator={false}
      />
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={0.8}
        onPress={confirm}
        style={[styles.button, { marginBottom: bottom + unit(24) }, hasChanged && styles.active]}
      >
        <Text style={[styles.title, hasChanged && styles.activeTitle]}>确定更换</Text>
      </TouchableOpacity>
    </View>
  )
})

const GREEN = findColor('btn_border_chose')
const PREVIEW = unit(200)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#fff' },
  preview: {
    alignSelf: 'center',
    width: PREVIEW,
    height: PREVIEW,
    marginVertical: unit(48),
    borderRadius: PREVIEW / 2,
  },
  button: {
    height: unit(96),
    marginTop: unit(24),
    marginHorizontal: 18,
    borderRadius: unit(48),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F2F2F2',
  },
  active: { backgroundColor: GREEN },
  title: { fontSize: unit(36), fontWeight: '600', color: findColor('home_string_1') },
  activeTitle: { color: '#fff' },
})
