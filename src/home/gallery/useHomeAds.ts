import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { annStore } from '@/adverts/AnnStore'
import type { AdRecord } from '@/adverts/types'
import { isEmptyStr } from '@/base/texts'
import { lotteryStore } from '@/lottery/LotteryStore'
import { fetchImageWithLimit } from '@/pictures/pictureQueue'
import { takePictureTurn } from '@/pictures/pictureTurns'

/** The width for which the picture host sends a picture as large as it is. */
const FULL_SIZE = { width: -1 }

/**
 * The chosen lottery's adverts with their pictures; null until all have come. They are looked for anew at each
 * return to the page and at each further attempt, and the former ones stay until then.
 */
export function useHomeAds(attempt: number): AdRecord[] | null {
  const code = lotteryStore.choseLotteryType
  const [loaded, setLoaded] = useState<{ code: string; ads: AdRecord[] }>()

  useFocusEffect(
    useCallback(() => {
      if (!code) return
      const controller = new AbortController()
      void fetchAdsData(code, controller).then((ads) => controller.signal.aborted || setLoaded({ code, ads }))
      return () => controller.abort()
      // eslint-disable-next-line react-hooks/exhaustive-deps -- an attempt is nothing but another run
    }, [code, attempt]),
  )
  return loaded?.code === code ? loaded.ads : null
}

/** After the cards of the first two screens. */
const aScreenAway = () => 1

async function fetchAdsData(code: string, controller: AbortController): Promise<AdRecord[]> {
  const ads = await annStore.requestAdListApiListByGameType(code)
  // They are large, and nobody came for them.
  const done = await new Promise<() => void>((start) => {
    const end = takePictureTurn(aScreenAway, () => setTimeout(() => start(end)))
  })
  return processAdsImages(ads, controller).finally(done)
}

const processAdsImages = (ads: AdRecord[], controller: AbortController): Promise<AdRecord[]> =>
  Promise.all(
    ads.map(async (ad) => {
      if (isEmptyStr(ad.logo)) return ad
      const logo = await fetchImageWithLimit(ad.logo, controller, FULL_SIZE).catch(() => '')
      return logo ? { ...ad, logo } : ad
    }),
  )
