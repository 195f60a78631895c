import { StyleSheet } from 'react-native'
import { unit, SCREEN_WIDTH } from './layout'

const SCREEN_EDGE = unit(10)

export const TILE_MARGIN = unit(7)

export const TILE_WIDTH = (SCREEN_WIDTH - 2 * SCREEN_EDGE) / 2 - 2 * TILE_MARGIN

export const tileStyles = StyleSheet.create({
  columns: { paddingHorizontal: SCREEN_EDGE, paddingTop: SCREEN_EDGE },
  tile: { margin: TILE_MARGIN, borderRadius: 8, overflow: 'hidden' },
})
