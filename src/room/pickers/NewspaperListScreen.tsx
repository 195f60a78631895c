import { goBack } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { lotteryStore } from '@/lottery/LotteryStore'
import { NewspaperPicker } from '@/room/NewspaperPicker'
import type { RoomRoutes } from '@/room/routes'

/** For a voice room that is being created. */
export default function NewspaperListScreen({ route }: ScreenProps<RoomRoutes, 'NewspaperListView'>) {
  const { choseNewspaper, onSubmitPost } = route.params
  return (
    <NewspaperPicker
      linked={choseNewspaper}
      gameType={lotteryStore.choseGameType?.gameType}
      onSubmit={([newspaper]) => {
        onSubmitPost(newspaper ? { choseNewspaper: newspaper } : {})
        goBack()
      }}
    />
  )
}
