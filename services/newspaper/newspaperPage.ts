import type { Dice } from '../base/dice.ts'
import { leads, sections, type Box, type Page } from './newspaperSections.ts'
import { verses } from './newspaperWords.ts'

type PageShape = { width: number; height: number; boxes: Box[] }

/** Where the parts of a page lie under its title, for each shape that newspapers come in. */
const shapes: PageShape[] = [
  {
    width: 720,
    height: 1010,
    boxes: [
      [24, 176, 672, 250],
      [24, 446, 330, 270],
      [374, 446, 322, 270],
      [24, 736, 672, 250],
    ],
  },
  {
    width: 720,
    height: 1320,
    boxes: [
      [24, 176, 672, 290],
      [24, 486, 672, 260],
      [24, 766, 330, 270],
      [374, 766, 322, 270],
      [24, 1056, 672, 240],
    ],
  },
  {
    width: 800,
    height: 800,
    boxes: [
      [24, 176, 366, 290],
      [410, 176, 366, 290],
      [24, 486, 752, 290],
    ],
  },
  {
    width: 720,
    height: 880,
    boxes: [
      [24, 176, 672, 330],
      [24, 526, 672, 330],
    ],
  },
]

const papers = ['#fff6dd', '#fdeee6', '#eef6ec', '#eaf2fb', '#fffdf5']
const inks = ['#c4161c', '#0b5ea8', '#0a7a3c', '#8a1a6b', '#b4560a']

type PageContent = {
  name: string
  /** The end of the series' code, such as "mh". */
  series: string
  /** "第196期  2025-07-16 21:32" */
  issueLine: string
  colourful: boolean
  /** Numbers of the last draws, newest first. */
  results: { issue: string; numbers: string[] }[]
  facts: string[]
  animals: string[]
  /** Fixes the look of the newspaper. */
  looks: Dice
  /** Fixes what this issue says. */
  words: Dice
}

/** The app lays the issue's number over the upper right corner, so the title keeps to the left. */
const FREE_CORNER = 275

export function newspaperPage({ name, series, issueLine, colourful, ...content }: PageContent): string {
  const { looks } = content
  const shape = looks.pick(shapes)
  const { width, height } = shape
  const page: Page = {
    ...content,
    ink: colourful ? looks.pick(inks) : '#222',
    colourful,
    verses: content.words.sample(verses, verses.length),
  }
  const paper = colourful ? looks.pick(papers) : '#f3f1ea'
  const lead = leads[series]
  const others = looks.sample(
    sections.filter((section) => section !== lead),
    shape.boxes.length,
  )
  const largest = shape.boxes.reduce((best, box) => (box[2] * box[3] > best[2] * best[3] ? box : best))
  const parts = shape.boxes.map((box, i) => {
    const [x, y, w, h] = box
    const section = (box === largest && lead) || others[i]
    return `<svg x="${x}" y="${y}" width="${w}" height="${h}">${section?.(page, w, h)}</svg>`
  })
  const size = Math.min(88, Math.floor((width - 28 - FREE_CORNER) / name.length))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="Noto Sans SC">
<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter>
<rect width="${width}" height="${height}" fill="${paper}"/>
<rect x="8" y="8" width="${width - 16}" height="${height - 16}" fill="none" stroke="${page.ink}" stroke-width="4"/>
<rect x="15" y="15" width="${width - 30}" height="${height - 30}" fill="none" stroke="${page.ink}" stroke-width="1.5"/>
<text x="28" y="${70 + size * 0.34}" font-size="${size}" font-weight="900" fill="${page.ink}">${name}</text>
<rect x="24" y="126" width="${width - 48}" height="36" fill="${page.ink}"/>
<text x="${width / 2}" y="152" font-size="22" text-anchor="middle" fill="#fff">${issueLine}</text>
${parts.join('\n')}
</svg>`
}
