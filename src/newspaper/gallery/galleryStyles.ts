import { StyleSheet } from 'react-native'
import { calculateResponsiveWidth, SCREEN_WIDTH } from '@/components/widget/layout'

const SCREEN_EDGE = calculateResponsiveWidth(10)
const TILE_MARGIN = calculateResponsiveWidth(7)

/** Width of what stands between the newspapers. */
export const TILE_WIDTH = (SCREEN_WIDTH - 2 * SCREEN_EDGE) / 2 - 2 * TILE_MARGIN

export const galleryStyles = StyleSheet.create({
  columns: { paddingHorizontal: SCREEN_EDGE, paddingTop: SCREEN_EDGE },
  tile: { margin: TILE_MARGIN, borderRadius: 8, overflow: 'hidden' },
})
