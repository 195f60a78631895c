import { type ReactNode, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { createRecordStore } from '@/base/recordStore'

type Layer = { key: number; element: ReactNode }

const useLayers = createRecordStore({ layers: [] as Layer[] })
let lastKey = 0

const others = (key: number): Layer[] => useLayers.getState().layers.filter((layer) => layer.key !== key)

/** Shows its children over every screen, but under toasts and the busy view, which a system modal would hide. */
export function Portal({ children }: { children: ReactNode }): null {
  const [key] = useState(() => ++lastKey)
  useLayoutEffect(() => useLayers.set({ layers: [...others(key), { key, element: children }] }), [key, children])
  useLayoutEffect(() => () => useLayers.set({ layers: others(key) }), [key])
  return null
}

/** Stands once, behind the screens in the app shell. */
export function PortalHost(): ReactNode {
  return useLayers((store) => store.layers).map(({ key, element }) => (
    <View key={key} style={styles.layer}>
      {element}
    </View>
  ))
}

/** Layers without anything to show must let touches through. */
const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } })
