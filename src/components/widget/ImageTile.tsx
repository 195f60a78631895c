import { StyleSheet, View } from 'react-native'
import { ImageBtn } from './ImageBtn'
import { TILE_MARGIN, TILE_WIDTH, tileStyles } from './tileStyles'

/** A picture that fills a tile of a two-column feed. */
export function ImageTile({ url = '', height = 0, showBtn }: { url?: string; height?: number; showBtn?: boolean }) {
  return (
    <View style={[tileStyles.tile, styles.tile, { height }]}>
      <ImageBtn imageUrl={url} width={TILE_WIDTH + TILE_MARGIN} height={height} showBtn={showBtn} />
    </View>
  )
}

const styles = StyleSheet.create({ tile: { alignItems: 'center', justifyContent: 'center' } })
