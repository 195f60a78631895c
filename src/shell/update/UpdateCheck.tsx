import { runInAction } from 'mobx'
import { type ReactElement, useEffect } from 'react'
import { DownloadOverlay } from './DownloadOverlay'
import { UpdateDialog } from './UpdateDialog'
import { updateWindow } from './updateWindow'
import { useUpdate } from './useUpdate'

/** Looks for a newer version and leads the user through its download. */
export default function UpdateCheck(): ReactElement {
  const { offer, download, startDownload } = useUpdate()
  const isOpen = offer !== null || download.isRunning
  useEffect(() => {
    runInAction(() => (updateWindow.isOpen = isOpen))
  }, [isOpen])
  return (
    <>
      {offer && <UpdateDialog version={offer.version} onUpdate={() => startDownload(offer.url)} />}
      {download.isRunning && <DownloadOverlay progress={download.progress} error={download.error} />}
    </>
  )
}
