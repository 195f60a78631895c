/**
 * What a user waits for, on a slow phone and its line. Each figure stands beside a reference from the same run, since
 * machines differ and are rarely alone.
 */
import { execFileSync } from 'node:child_process'
import { globSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { measureBoard, measureChartMemory, measureFirstChart } from './bench/boards.ts'
import { measureColourEditor } from './bench/colourEditor.ts'
import { measureFirstTopics, measureForumFlings, measurePlainFlings, measureRanking } from './bench/expertForum.ts'
import { countSwitchRequests, measureExpertPage, measurePurchases } from './bench/market.ts'
import { measureSolutionList, measureSolutionMemory, measureSolutionPicture } from './bench/solutions.ts'
import { measureComments, measureOpenedPost } from './bench/posts.ts'
import { startWorld, type Visit, type World, withoutAnnouncements } from '../e2e/world.ts'
import { measureFirstPicture, type FirstPicture, type Stock } from './bench/firstPicture.ts'
import { measureFlings, type Flings } from './bench/flings.ts'
import { drawPictures, newspaperPicture, openLongFeed, readRecommended } from './bench/homeFeed.ts'
import { measureIdleMinute } from './bench/idle.ts'
import { measureIssueMemory } from './bench/issueMemory.ts'
import { measureNewspaperPicker } from './bench/newspaperPicker.ts'
import { slowProcessor } from './bench/slowPhone.ts'
import { measureTap } from './bench/tap.ts'
import { buildWeb, root, webFolder } from './webBuild.ts'

const RUNS = 3
const REST_MS = 5000

function build(platform: string, name: string, entry = ''): string {
  const folder = join(root, 'dist', name)
  const env = { ...process.env, MIREVO_ENTRY: entry }
  execFileSync('expo', ['export', '-p', platform, '--output-dir', folder], { cwd: root, stdio: 'ignore', env })
  return folder
}

const print = (name: string, value: number, must = '', reference?: number): void =>
  console.log(
    `${name.padEnd(52)} ${value.toFixed(2).padStart(8)}   ${must.padEnd(12)} ${reference === undefined ? '' : `reference ${reference.toFixed(2)}`}`,
  )

const middle = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!

/** Measures and references in turn, so that a busy minute meets both. */
async function alternate<Result>(measure: () => Promise<Result>, reference: () => Promise<Result>) {
  const results: [Result, Result][] = []
  for (let run = 0; run < RUNS; run++) results.push([await measure(), await reference()])
  return (read: (result: Result) => number): [number, number] => [
    middle(results.map(([own]) => read(own))),
    middle(results.map(([, other]) => read(other))),
  ]
}

async function fling(visit: Visit): Promise<Flings> {
  await visit.page.waitForTimeout(REST_MS)
  const flings = await measureFlings(visit.page, await slowProcessor(visit.page))
  await visit.page.context().close()
  return flings
}

async function openHome(world: World): Promise<Visit> {
  const visit = await world.visit('/', withoutAnnouncements)
  await visit.page.locator(newspaperPicture).first().waitFor()
  await visit.page.waitForTimeout(REST_MS)
  return visit
}

async function openHistory(world: World): Promise<Visit> {
  const visit = await world.visit('/LotteryHistoryView')
  await visit
    .screen('LotteryHistoryView')
    .getByText(/期开奖结果/)
    .first()
    .waitFor()
  return visit
}

buildWeb()
const world = await startWorld({ app: webFolder })
const emptyWorld = await startWorld({ app: build('web', 'bench/empty', 'scripts/bench/EmptyPage.tsx') })
const plainWorld = await startWorld({ app: build('web', 'bench/plain', 'scripts/bench/PlainList.tsx') })
const newspapers = await readRecommended(world)
await drawPictures(world, newspapers)

const emptyPage = `/?picture=${encodeURIComponent(`${world.services.urls.picture}/${newspapers[0]?.imgPath}`)}`
const starts: [stock: Stock, name: string, must: string][] = [
  ['code', 'first newspaper, an installed app’s first start, s', 'at most 4.5'],
  ['nothing', 'first newspaper, first visit in a browser, s', 'at most 6.5'],
  ['everything', 'first newspaper, later start, s', ''],
]
for (const [stock, name, must] of starts) {
  const figures = await alternate<FirstPicture>(
    () => measureFirstPicture(world, stock),
    () => measureFirstPicture(emptyWorld, stock, '[data-testid=content] img', emptyPage),
  )
  const [own, reference] = figures(({ milliseconds }) => milliseconds / 1000)
  print(name, own, must, reference)
  if (stock === 'everything') print('pictures loaded at a later start, kB', figures(({ pictureBytes }) => pictureBytes / 1000)[0], 'near 0')
  if (stock === 'nothing') print('code until then, kB', ...withMust(figures(({ codeBytes }) => codeBytes / 1000)))
}

const plainList = async () => fling(await plainWorld.visit())
for (const [name, open] of [
  ['home feed', openLongFeed],
  ['draw history', openHistory],
] as const) {
  const figures = await alternate(async () => fling(await open(world)), plainList)
  const [longFrames, reference] = figures((flings) => flings.longFrames)
  print(`${name} flung: frames over 50 ms in a second`, longFrames, 'under 0.5', reference)
  print(`${name} flung: blank while readable, %`, figures(({ blank }) => blank * 100)[0], 'under 5')
}

const taps = await alternate(
  async () => {
    const visit = await openHome(world)
    const { content } = await measureTap(visit, '历史记录', 'LotteryHistoryView', /期开奖结果/)
    await visit.page.context().close()
    return content
  },
  async () => {
    const visit = await openHome(world)
    const { content } = await measureTap(visit, '天天签到', 'PasswordLogin', /登录/)
    await visit.page.context().close()
    return content
  },
)
const [history, login] = taps((milliseconds) => milliseconds)
print('tap to the first row of the draw history, ms', history, 'at most 600', login)

print('key press among 200 coloured stretches until it shows, ms', await measureColourEditor(world), '50')
print('key press in a short text until it shows, ms', await measureColourEditor(world, 1))

const opened = await measureOpenedPost(world)
print('from the tap on a post to its text: first post, ms', opened.first, '500')
print('from the tap on a post to its text: later ones, ms', opened.later, '500')
print('frames over 50 ms in a second: 200 comments', await measureComments(world), '0.5')
print('500 experts on a board flung: frames over 50 ms in a second', await measureBoard(world), 'under 0.5')
print('memory after ten wide charts, growth in %', (await measureChartMemory(world)) * 100, '10')
print('first chart after the tap, ms', await measureFirstChart(world), '1500')

print('picture of a solution after the tap, ms', await measureSolutionPicture(world), '1000')
const solutions = await measureSolutionList(world)
print('300 solutions flung: frames over 50 ms in a second', solutions.longFrames, '0.5')
print('300 solutions flung: share that shows nothing, in %', solutions.blank * 100, '5')
print('memory after fifty solutions opened and closed, growth in %', (await measureSolutionMemory(world)) * 100, '10')

const picker = await measureNewspaperPicker(world)
print("1,000 newspapers of a room's picker flung: frames over 50 ms a second", picker.longFrames, 'under 0.5')
print('the same: blank while readable, %', picker.blank * 100, 'under 5')
print('tap on a newspaper until its number shows, ms', middle(picker.taps), 'at most 100')

const expert = await measureExpertPage(world)
print('first cards of an expert with 300 past predictions, ms', expert.open, '500')
print("switch to an expert's past, ms", expert.switch, '100')
const purchases = await measurePurchases(world)
print('500 purchases flung: frames over 50 ms a second', purchases.longFrames, '0.5')
print('500 purchases flung: blank at readable speeds, %', purchases.blank * 100, '5')
print('requests after a switch of the lottery in the market', await countSwitchRequests(world), '3')
const [topics, lines] = [await measureForumFlings(world), await measurePlainFlings(plainWorld)]
print('500 topics flung: frames over 50 ms in a second', topics.longFrames, 'under 0.5', lines.longFrames)
print('500 topics flung: blank while readable, %', topics.blank * 100, 'under 5', lines.blank * 100)
print('first topics after their data, ms', await measureFirstTopics(world), 'at most 300')
const { ranking, login: loginScreen } = await measureRanking(world)
print('tap to the rows of a ranking of 1,000, ms', ranking, 'at most 500', loginScreen)

const home = await openHome(world)
const still = await plainWorld.visit()
const idle = await measureIdleMinute(still.page)
print('processor time of an idle minute, home page, s', await measureIdleMinute(home.page), 'at most 1', idle)
await home.page.getByRole('tab', { name: '我的' }).tap()
print('the same, hidden behind another tab, s', await measureIdleMinute(home.page), 'at most 0.2', idle)
await home.page.context().close()

print('memory after fifty newspapers opened and closed, growth in %', (await measureIssueMemory(world)) * 100, 'at most 10')
const [bytecode] = globSync(join(build('android', 'android'), '**', '*.hbc'))
if (bytecode) print('Android bytecode, MB', statSync(bytecode).size / 1e6)

await Promise.all([world, emptyWorld, plainWorld].map(({ close }) => close()))

function withMust([value, reference]: [number, number]): [number, string, number] {
  return [value, '', reference]
}
