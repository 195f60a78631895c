import { useLayoutEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import type { WaveLook } from './WaveLook'

/** A ring that grows and fades, again and again. */
export function WaveCircle({ size, duration, delay, scaleFrom, scaleTo, borderColor, borderWidth }: WaveLook) {
  const [way] = useState(() => new Animated.Value(1))
  // A layout effect, since those end while another screen covers this one.
  useLayoutEffect(() => {
    way.setValue(1)
    const growth = Animated.timing(way, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: true, isInteraction: false })
    const timer = setTimeout(() => {
      way.setValue(0)
      Animated.loop(growth).start()
    }, delay)
    return () => {
      clearTimeout(timer)
      way.stopAnimation()
    }
  }, [way, duration, delay])
  const scale = way.interpolate({ inputRange: [0, 1], outputRange: [scaleFrom, scaleTo] })
  const ring = { width: size, height: size, borderRadius: size / 2, borderColor, borderWidth }
  return <Animated.View style={[styles.ring, ring, { opacity: Animated.subtract(1, way), transform: [{ scale }] }]} />
}

const styles = StyleSheet.create({ ring: { position: 'absolute' } })
