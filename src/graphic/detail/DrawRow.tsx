import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Count } from '@/base/records'
import { unit } from '@/components/widget/layout'
import { IssueDraw } from '@/lottery/IssueDraw'
import { IssueDrawCard } from '@/lottery/IssueDrawCard'
import { lotteryStore } from '@/lottery/LotteryStore'

type DrawRowProps = { gameType?: Count; year?: Count; issue?: string }

/** Keeps its room while the draw is on its way, so that the picture below stays where it appeared. */
export const DrawRow = observer(function DrawRow({ gameType, year = '', issue = '' }: DrawRowProps) {
  const [draw] = useState(() => new IssueDraw())
  const gameCode = lotteryStore.findGameByType('gameType', gameType)?.gameTypeCode ?? ''
  useEffect(() => void draw.load(gameCode, year, issue), [draw, gameCode, year, issue])
  return (
    <View style={styles.row}>
      <IssueDrawCard draw={draw} />
    </View>
  )
})

const styles = StyleSheet.create({
  row: { justifyContent: 'center', minHeight: unit(232), paddingTop: unit(16) },
})
