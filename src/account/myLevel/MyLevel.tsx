import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet } from 'react-native'
import { RecordScreen } from '@/components/widget/RecordScreen'
import { LevelCard } from './LevelCard'
import { levelColours } from './levelColours'
import { LevelStrip } from './LevelStrip'
import type { MemberLevel } from './memberLevel'
import { useMemberLevel } from './useMemberLevel'

export default function MyLevel() {
  return (
    <RecordScreen title="会员等级" color="#fff" loaded={useMemberLevel()}>
      {(level) => <Level level={level} />}
    </RecordScreen>
  )
}

function Level({ level }: { level: MemberLevel }) {
  const colours = levelColours[level.current] ?? levelColours[0]!
  return (
    <LinearGradient colors={['#FFFFFF', colours.background]} style={styles.level}>
      <LevelStrip level={level} />
      {level.current !== 0 && <LevelCard level={level} colours={colours} />}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  level: { flex: 1 },
})
