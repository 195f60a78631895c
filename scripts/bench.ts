/** Speed and memory figures, as ratios measured in one run. */
import { execFileSync } from 'node:child_process'
import { globSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { startWorld } from '../e2e/world.ts'
import { measureColourEditor } from './bench/colourEditor.ts'
import { measureFirstContent } from './bench/firstContent.ts'
import { measureFirstCards, measureHomeFeed } from './bench/homeFeed.ts'
import { measureIssueMemory } from './bench/issueMemory.ts'
import { countSwitchRequests, measureExpertPage, measurePurchases } from './bench/market.ts'
import { measurePictureList } from './bench/pictureList.ts'
import { measureSolutionList, measureSolutionMemory, measureSolutionPicture } from './bench/solutions.ts'
import { measureComments, measureOpenedPost } from './bench/posts.ts'
import { buildWeb, root, webFolder } from './webBuild.ts'

/** What the app waits before its first frame, whatever the machine. */
const FIXED_WAIT_MS = 500

const emptyFolder = join(root, 'dist', 'bench', 'empty')
const androidFolder = join(root, 'dist', 'android')

const build = (platform: string, folder: string, entry = ''): void => {
  const env = { ...process.env, MIREVO_ENTRY: entry }
  execFileSync('expo', ['export', '-p', platform, '--output-dir', folder], { cwd: root, stdio: 'ignore', env })
}

const print = (name: string, value: number, limit?: string): void =>
  console.log(`${name.padEnd(64)} ${value.toFixed(2).padStart(7)}${limit ? `   at most ${limit}` : ''}`)

buildWeb()
build('web', emptyFolder, 'scripts/bench/EmptyPage.tsx')
build('android', androidFolder)

const emptyWorld = await startWorld({ app: emptyFolder })
const empty = await measureFirstContent(emptyWorld, '[data-testid=content]')
await emptyWorld.close()
const world = await startWorld({ app: webFolder })
const app = await measureFirstContent(world, '[data-testid=MainTab] [role=tab]')

print('first content of the main tabs / of an empty page', (app.milliseconds - FIXED_WAIT_MS) / empty.milliseconds, '2.0')
print('code before the main tabs / of an empty page, compressed', app.scriptBytes / empty.scriptBytes, '1.5')

const list = await measurePictureList()
print('frames over 50 ms: picture cards, share in %', list.cards * 100)
print('frames over 50 ms: empty boxes, share in %', list.boxes * 100)
if (list.boxes > 0) print('frames over 50 ms: picture cards / empty boxes', list.cards / list.boxes, '1.2')

const home = await measureHomeFeed(world)
print('frames over 50 ms: home feed, share in %', home * 100)
if (list.boxes > 0) print('frames over 50 ms: home feed / empty boxes', home / list.boxes, '1.2')
print('first cards of the home feed after their data, ms', await measureFirstCards(world), '300')

print('key press among 200 coloured stretches until it shows, ms', await measureColourEditor(world), '50')
print('key press in a short text until it shows, ms', await measureColourEditor(world, 1))

const opened = await measureOpenedPost(world)
print('from the tap on a post to its text: first post, ms', opened.first, '500')
print('from the tap on a post to its text: later ones, ms', opened.later, '500')
print('frames over 50 ms in a second: 200 comments', await measureComments(world), '0.5')

print('memory after fifty newspapers opened and closed, growth in %', (await measureIssueMemory(world)) * 100, '10')
print('picture of a solution after the tap, ms', await measureSolutionPicture(world), '1000')
const solutions = await measureSolutionList(world)
print('300 solutions flung: frames over 50 ms in a second', solutions.longFrames, '0.5')
print('300 solutions flung: share that shows nothing, in %', solutions.blank * 100, '5')
print('memory after fifty solutions opened and closed, growth in %', (await measureSolutionMemory(world)) * 100, '10')

const expert = await measureExpertPage(world)
print('first cards of an expert with 300 past predictions, ms', expert.open, '500')
print("switch to an expert's past, ms", expert.switch, '100')
const purchases = await measurePurchases(world)
print('500 purchases flung: frames over 50 ms a second', purchases.longFrames, '0.5')
print('500 purchases flung: blank at readable speeds, %', purchases.blank * 100, '5')
print('requests after a switch of the lottery in the market', await countSwitchRequests(world), '3')

const [bytecode] = globSync(join(androidFolder, '**', '*.hbc'))
if (bytecode) print('Android bytecode, MB', statSync(bytecode).size / 1e6)
await world.close()
