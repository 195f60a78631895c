import { useState } from 'react'
import type { GalleryItem, SeriesRecord } from '@/app/base/records'
import { singletonStore } from '@/app/SingletonStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import { seriesOf } from '@/room/newspaperOf'

type Subject = { series: SeriesRecord | null; newspaper: GalleryItem | null }

const gameTypeOf = (subject: Subject): number => Number(subject.newspaper?.gameType ?? subject.series?.gameType)

/** A subject of another lottery gives way to the first series of the chosen one, as soon as its list has come. */
export function settle(subject: Subject, list: readonly SeriesRecord[], gameType: number): Subject {
  const first = list[0]
  if (!first || Number(first.gameType) !== gameType) return subject
  return subject.series && gameTypeOf(subject) === gameType ? subject : { series: first, newspaper: null }
}

/** What a new voice room is about: a series of the chosen lottery, and perhaps one of its newspapers. For observers. */
export function useVoiceSubject() {
  const [chosen, setChosen] = useState<Subject>({ series: null, newspaper: null })
  const game = lotteryStore.findLotteryCreateData('gameTypeCode', lotteryStore.choseLotteryType)
  const gameType = Number(game?.gameType)
  const subject = settle(chosen, singletonStore.kvTkSerialList, gameType)
  if (subject !== chosen) setChosen(subject)
  return {
    ...subject,
    gameType,
    chooseSeries: (series: SeriesRecord) => setChosen({ series, newspaper: null }),
    chooseNewspaper: (newspaper: GalleryItem) => setChosen({ series: seriesOf(newspaper, subject.series), newspaper }),
    /** The series of the newspaper stays. */
    dropNewspaper: () => setChosen({ series: subject.series, newspaper: null }),
  }
}
