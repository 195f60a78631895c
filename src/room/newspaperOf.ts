import type { GalleryItem, SeriesRecord } from '@/base/records'

type Chosen = GalleryItem | SeriesRecord

/** Newspapers come from two lists that name the same things apart. */
export const newspaperName = (chosen: GalleryItem): string => chosen.newspaperName || chosen.title || ''

/** A room's form holds a newspaper, or only the series that it is about. */
export const isNewspaper = (chosen: Chosen | null | undefined): chosen is GalleryItem =>
  chosen != null && newspaperName(chosen as GalleryItem) !== ''

const pathOf = ({ img, imgPath }: GalleryItem): string => {
  const first = img?.[0]
  return (typeof first === 'string' ? first : first?.url) || imgPath || ''
}

/** How a room names its newspaper. Both fields always: a former picture would stay under the new newspaper. */
export const linkTo = (chosen: GalleryItem | null): { issueId: string; backgroundImg: string } => ({
  issueId: chosen?.issueId || chosen?.targetId || '',
  backgroundImg: chosen ? pathOf(chosen) : '',
})

/** The series to which a newspaper belongs. One that does not say so leaves the former. */
export const seriesOf = (chosen: GalleryItem, former: SeriesRecord | null): SeriesRecord | null =>
  chosen.seriesCode
    ? {
        seriesCode: chosen.seriesCode,
        seriesName: chosen.seriesName || chosen.serialName || '',
        gameType: String(chosen.gameType ?? former?.gameType ?? ''),
      }
    : former
