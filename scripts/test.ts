/**
 * Everything that must hold before a change lands. Independent steps run side by side.
 * `npm test -- types lint` runs the steps whose names hold one of the words; `npm test -- every NAME` sweeps one route.
 */
import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { root, webFolder } from './webBuild.ts'

type Step = {
  name: string
  command: string
  args: string[]
  env?: Record<string, string>
  /** Runs only when it is named. */
  isOnDemand?: boolean
}

const step = (name: string, command: string, ...args: string[]): Step => ({ name, command, args })

const started = performance.now()
const seconds = (since: number): string => `${((performance.now() - since) / 1000).toFixed(0)} s`

/** Shows a step's output once it has ended, so that steps side by side don't mix. */
function run({ name, command, args, env }: Step): Promise<boolean> {
  return new Promise((resolve) => {
    const begin = performance.now()
    const child = spawn(command, args, {
      cwd: root,
      env: { ...process.env, CI: '1', FORCE_COLOR: '0', ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
    })
    let output = ''
    child.stdout.on('data', (text) => (output += text))
    child.stderr.on('data', (text) => (output += text))
    child.on('close', (code) => {
      console.log(`\n── ${name}: ${code === 0 ? 'ok' : 'FAILED'}, ${seconds(begin)}`)
      const isQuiet = code === 0 && !/unit tests|journeys/.test(name)
      if (!isQuiet) console.log(output.trim())
      resolve(code === 0)
    })
  })
}

const wanted = process.argv.slice(2)
/** Words with a capital name routes. */
const ROUTES = wanted.filter((word) => /^[A-Z]/.test(word)).join(' ')

/** As for a release. */
const forPhone = '--platform android --dev false --minify false --entry-file index.ts --bundle-output dist/phone/app.js'.split(' ')

const groups: Step[][] = [
  [
    step('web bundle', 'expo', 'export', '-p', 'web', '--output-dir', webFolder),
    {
      ...step('web bundle to sweep every route', 'expo', 'export', '-p', 'web', '--output-dir', join(root, 'dist', 'sweep')),
      env: { MIREVO_ENTRY: 'e2e/sweepEntry.ts' },
    },
    step('types for Android', 'tsc', '-p', 'tsconfig.json'),
    step('types for the browser', 'tsc', '-p', 'tsconfig.web.json'),
    step('lint', 'eslint', '.', '--max-warnings', '0'),
    step('format', 'prettier', '--check', '--log-level=warn', '.'),
  ],
  [
    step('unit tests', 'jest', '--silent'),
    { ...step('bundle for the phone', 'expo', 'export:embed', ...forPhone), env: { MIREVO_ENTRY: 'e2e/sweepEntry.ts' } },
  ],
  // Each file has a browser of its own, and the sweep eight pages: more at once would only time out.
  [step('journeys', 'node', '--test', '--test-concurrency=3', '--test-reporter=spec', 'e2e/!(everyRoute|voice).test.ts')],
  [
    {
      ...step("the phone's bundle", 'node', '--test', '--test-force-exit', '--test-reporter=spec', 'e2e/phone/phone.test.ts'),
      env: { ROUTES },
    },
  ],
  [{ ...step('journeys to every route', 'node', '--test', '--test-reporter=spec', 'e2e/everyRoute.test.ts'), env: { ROUTES } }],
  [{ ...step('talk in a voice room', 'node', '--test', '--test-reporter=spec', 'e2e/voice.test.ts'), env: { ONLY_TALK: '1' } }],
  // The rest of the sound comes in time only on a machine that has nothing else to do.
  [{ ...step('sound of the voice rooms', 'node', '--test', '--test-reporter=spec', 'e2e/voice.test.ts'), isOnDemand: true }],
]

const isWanted = ({ name, isOnDemand }: Step): boolean => (wanted.length === 0 ? !isOnDemand : wanted.some((word) => name.includes(word)))

const results: boolean[] = []
for (const group of groups) results.push(...(await Promise.all(group.filter(isWanted).map(run))))

const failed = results.filter((isOk) => !isOk).length
console.log(`\nAll steps took ${seconds(started)}.`)
console.log(`steps: ${results.length - failed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
