import type { ComponentRef } from 'react'
import type { ScrollView } from 'react-native'

/** Brings the page of a row that begins at `x`. */
export const slideTo = (row: ComponentRef<typeof ScrollView> | null, x: number): void => row?.scrollTo({ x, animated: true })
