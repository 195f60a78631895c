import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { DVUseInsets } from '@/components/widget/layout'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { LevelCard } from './LevelCard'
import { levelColours } from './levelColours'
import { LevelStrip } from './LevelStrip'
import { useMemberLevel } from './useMemberLevel'

export default function MyLevel() {
  const { top } = DVUseInsets()
  const level = useMemberLevel()
  const colours = levelColours[level.current] ?? levelColours[0]!
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NavigationBar title="会员等级" />
      <LinearGradient colors={['#FFFFFF', colours.ground]} style={styles.ground}>
        <LevelStrip level={level} />
        {level.current !== 0 && <LevelCard level={level} colours={colours} />}
      </LinearGradient>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#fff' },
  ground: { flex: 1 },
})
