import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet } from 'react-native'
import { TitledScreen } from '@/components/widget/TitledScreen'
import { LevelCard } from './LevelCard'
import { levelColours } from './levelColours'
import { LevelStrip } from './LevelStrip'
import { useMemberLevel } from './useMemberLevel'

export default function MyLevel() {
  const level = useMemberLevel()
  const colours = levelColours[level.current] ?? levelColours[0]!
  return (
    <TitledScreen title="会员等级" color="#fff">
      <LinearGradient colors={['#FFFFFF', colours.ground]} style={styles.ground}>
        <LevelStrip level={level} />
        {level.current !== 0 && <LevelCard level={level} colours={colours} />}
      </LinearGradient>
    </TitledScreen>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
})
