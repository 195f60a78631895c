import { drawsOfYear, type Draw } from '../lottery/drawSchedule.ts'
import { lotteries, type Lottery } from '../lottery/lotteries.ts'
import { comingDraw } from '../market/marketDays.ts'

export type Campaign = {
  /** Lottery, year, series and number in the year. */
  id: string
  lottery: Lottery
  name: string
  draws: Draw[]
  /** "y" running, "n" to come, "e" over. */
  state: 'y' | 'n' | 'e'
}

/** Short campaigns that make experts follow each other all year; a long one runs beside them. */
const series = [
  { name: '专家竞选', length: 3, shown: 15 },
  { name: '擂台赛', length: 15, shown: 3 },
]

function campaignsOfYear(lottery: Lottery, year: number, next: Draw, seriesIndex: number): Campaign[] {
  const { name, length } = series[seriesIndex]!
  const draws = drawsOfYear(lottery, year)
  const count = Math.floor(draws.length / length)
  return Array.from({ length: count }, (_, i) => {
    // The last one of a year takes the draws that are left over.
    const own = draws.slice(i * length, i === count - 1 ? undefined : (i + 1) * length)
    const isOver = own.at(-1)!.opensAt < next.opensAt
    return {
      id: `${lottery.type}${year}${seriesIndex}${String(i + 1).padStart(3, '0')}`,
      lottery,
      name: `${year}年第${i + 1}届${name}`,
      draws: own,
      state: isOver ? 'e' : own[0]!.opensAt > next.opensAt ? 'n' : 'y',
    }
  })
}

/** Those that run, then the next of each series, then what has ended lately, newest first. */
export function campaignsOf(lottery: Lottery, now: number): Campaign[] {
  const next = comingDraw(lottery, now)
  const all = series.map((_, i) => [-1, 0, 1].flatMap((offset) => campaignsOfYear(lottery, next.year + offset, next, i)))
  const inState = (state: Campaign['state'], count: (seriesIndex: number) => number) =>
    all.flatMap((campaigns, i) => {
      const found = campaigns.filter((campaign) => campaign.state === state)
      return state === 'n' ? found.slice(0, count(i)) : found.slice(-count(i))
    })
  const ended = inState('e', (i) => series[i]!.shown).sort((a, b) => b.draws.at(-1)!.opensAt - a.draws.at(-1)!.opensAt)
  return [...inState('y', () => 1), ...inState('n', () => 1), ...ended]
}

export function findCampaign(id: string, now: number): Campaign | undefined {
  const [, type, year, seriesIndex] = /^(\d)(\d{4})([01])\d{3}$/.exec(id) ?? []
  const lottery = lotteries.find((each) => String(each.type) === type)
  return lottery && campaignsOfYear(lottery, Number(year), comingDraw(lottery, now), Number(seriesIndex)).find((each) => each.id === id)
}
