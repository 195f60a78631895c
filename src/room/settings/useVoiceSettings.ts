import { useState } from 'react'
import { singletonStore } from '@/app/SingletonStore'
import type { GalleryItem, GameTypeRecord, SeriesRecord } from '@/base/records'
import { lotteryStore } from '@/lottery/LotteryStore'
import { isNewspaper, linkTo, newspaperName } from '@/room/newspaperOf'
import type { RoomInfo, RoomSetupMemo } from '@/room/RoomInfo'

type Series = Pick<SeriesRecord, 'seriesCode' | 'seriesName'>

/** The series that the room has. Records of old rooms lack its name, which the memo may know. */
function seriesOfRoom(room: RoomInfo, memo?: RoomSetupMemo): Series | null {
  const seriesCode = room.gameSerialNo || memo?.gameSerialNo
  if (!seriesCode) return null
  const remembered = String(memo?.gameSerialNo) === String(seriesCode) ? memo?.gameSerialNo_name : ''
  return { seriesCode: String(seriesCode), seriesName: room.seriesName || remembered || '' }
}

/** The newspaper that the room has, where its record is at hand. The memo may be older than the link. */
const newspaperOfRoom = ({ issueId, issueDetail }: RoomInfo, memo?: RoomSetupMemo): GalleryItem | undefined =>
  [issueDetail, memo?.choseNewspaperData].filter(isNewspaper).find((known) => issueId && String(linkTo(known).issueId) === String(issueId))

/** What a voice room is about, while its owner changes it. For observers. */
export function useVoiceSettings(room: RoomInfo, memo?: RoomSetupMemo) {
  const [game, setGame] = useState<GameTypeRecord | undefined>(() => lotteryStore.findGameByType('gameType', room.gameType))
  /** Nothing while another lottery's series are on their way. */
  const [chosen, setChosen] = useState(() => seriesOfRoom(room, memo))
  /** Undefined while the newspaper is the one that the room has. */
  const [newspaper, setNewspaper] = useState<GalleryItem | null>()

  const first = singletonStore.kvTkSerialList[0]
  const series = chosen ?? (Number(first?.gameType) === Number(game?.gameType) ? first : undefined)
  const linked = newspaperOfRoom(room, memo)
  const linkedName = linked ? newspaperName(linked) : room.issueId ? '已关联' : ''
  const isRoomsGame = game === lotteryStore.findGameByType('gameType', room.gameType)
  return {
    game,
    series,
    newspaper: newspaper === undefined ? linkedName : newspaper ? newspaperName(newspaper) : '',
    /** On which the picker opens. After a change of lottery it opens on that one. */
    chosenNewspaper: newspaper === undefined && isRoomsGame ? linked : newspaper,
    chooseGame: (code: string) => {
      setGame(lotteryStore.findLotteryCreateData('gameTypeCode', code))
      setChosen(null)
    },
    chooseSeries: setChosen,
    chooseNewspaper: setNewspaper,
    /** What an update says of all this: only what is known. */
    changes: {
      ...(game && { gameType: Number(game.gameType) }),
      ...(series && { gameSerialNo: series.seriesCode, ...(series.seriesName && { seriesName: series.seriesName }) }),
      ...(newspaper !== undefined && linkTo(newspaper)),
    } satisfies Partial<RoomInfo>,
  }
}
