import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { WaveCircle } from './WaveCircle'
import type { WaveLook } from './WaveLook'

type WaveViewProps = Partial<Omit<WaveLook, 'delay'>> & {
  isActive?: boolean
  /** Milliseconds between the rings of a wave. */
  delayStep?: number
  /** From 0 to 1. */
  volume?: number
}

const rings = [0, 1, 2]

/**
 * Rings that grow out of a speaker's picture, the stronger the louder he is. They run by themselves for as long as he
 * speaks: to start new ones with each level would keep a slow phone busy.
 */
export function WaveView(props: WaveViewProps) {
  const { size = 100, duration = 2000, scaleFrom = 0, scaleTo = 1.5, isActive = true, delayStep = 400, volume = 1 } = props
  const { borderColor = '#00BFFF', borderWidth = 2 } = props
  const isSpeaking = useLinger(isActive && volume > 0, duration)
  if (!isActive || !isSpeaking) return null
  return (
    <View style={[styles.box, { width: size, height: size, opacity: volume }]}>
      {rings.map((ring) => (
        <WaveCircle key={ring} {...{ size, duration, scaleFrom, scaleTo, borderColor, borderWidth }} delay={ring * delayStep} />
      ))}
    </View>
  )
}

/** True from the first moment, and a while longer: whoever speaks takes breath in between. */
function useLinger(isOn: boolean, milliseconds: number): boolean {
  const [lingers, setLingers] = useState(isOn)
  if (isOn && !lingers) setLingers(true)
  useEffect(() => {
    if (isOn) return
    const timer = setTimeout(() => setLingers(false), milliseconds)
    return () => clearTimeout(timer)
  }, [isOn, milliseconds])
  return lingers
}

const styles = StyleSheet.create({ box: { position: 'absolute', pointerEvents: 'none' } })
