import type { Count, DrawResult, GalleryItem } from '@/base/records'
import type { ChatLotteryPayload, ChatPicturePayload } from '@/room/ChatMessage'

/** `gameType` is that of the lottery chosen in the app, not that of the draw. */
export const shareOfDraw = ({ issue, openCode, openTime }: DrawResult, gameType?: Count): ChatLotteryPayload => ({
  gameType,
  issue,
  openNo: openCode.map((ball) => ball.value),
  openTime,
})

/** Recommended newspapers and issues name their fields differently. */
export function shareOfNewspaper(item: GalleryItem): ChatPicturePayload {
  const picture = item.img?.[0]
  return {
    issueId: item.issueId ?? item.targetId,
    likeCount: item.likeNum ?? item.likeCount,
    imgPath: (typeof picture === 'string' ? picture : picture?.url) ?? item.imgPath,
    newspaperName: item.title ?? item.newspaperName,
    seriesName: item.serialName ?? item.seriesName,
    thumbnailImages: item.thumbnailImages,
  }
}
