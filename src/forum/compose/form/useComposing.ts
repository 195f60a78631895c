import { useEffect, useState } from 'react'
import { canGoBack, closeScreen, replaceScreen } from '@/app/navigation'
import { requireLogin } from '@/app/requireLogin'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { PhotoHandler } from '@/comments/PhotoHandler'
import { DVToast } from '@/components/widget/DVToast'
import { useBackButton } from '@/components/widget/useBackButton'
import type { Draft } from './Draft'
import { Publisher, tellMissingPictures, type Outcome } from './Publisher'

const PUBLISH_PAUSE_MS = 5000
const stay = () => {}

type Composer = { draft: Draft; publish: (publisher: Publisher) => Promise<Outcome> }

/** Also when other screens lie over it, or none beneath. */
export const leaveScreen = (key: string): void => (canGoBack() ? closeScreen(key) : replaceScreen(key, 'MainTab'))

/** Pictures and publishing of one composer, which closes `success.closeAfter` milliseconds after its post is out. */
export function useComposing({ draft, publish }: Composer, { key }: { key: string }, success: { toast?: string; closeAfter: number }) {
  const [photos] = useState(() => new PhotoHandler({ onPhotoSelected: draft.addPicture, onUploadFailure: (text) => DVToast.toast(text) }))
  const [publisher] = useState(() => new Publisher(photos))
  // Once the post is out, the form closes by itself.
  useBackButton(publisher.isBusy ? stay : undefined)
  useEffect(() => draft.watch(), [draft])

  const press = usePreventDoubleClick(async () => {
    if (!requireLogin()) return
    const outcome = await publish(publisher)
    if (outcome === 'failed') return
    if (success.toast) DVToast.toast(success.toast, success.closeAfter)
    setTimeout(() => {
      leaveScreen(key)
      if (outcome === 'withoutSomePictures') tellMissingPictures()
    }, success.closeAfter)
  }, PUBLISH_PAUSE_MS)

  return { photos, press }
}
