// Far from Beijing, so that a test notices a time read in the device's zone.
process.env.TZ = 'Pacific/Noumea'

const shipsModernSyntax = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  '@react-navigation/.*',
  '@shopify/flash-list',
  '@noble/.*',
  'htmlparser2',
  'mobx',
  'mobx-react-lite',
  'domhandler',
  'domelementtype',
  'domutils',
  'dom-serializer',
  'entities',
].join('|')

const scripts = '\\.[jt]sx?$'
const { transform, testEnvironmentOptions } = require('jest-expo/android/jest-preset')
const [transformer, options] = transform[scripts]

module.exports = {
  preset: 'jest-expo/android',
  transform: { [scripts]: [transformer, { ...options, plugins: [require.resolve('./scripts/jestImports.cjs')] }] },
  testTimeout: 30_000,
  // The soft cleanup frees nothing, and whatever a late timer writes into an object of the global scope overflows the stack.
  testEnvironmentOptions: { ...testEnvironmentOptions, globalsCleanup: 'off' },
  // A toast of the last test still waits to go, and freeing a worker's memory takes a while. What holds one longer is a leak.
  workerGracefulExitTimeout: 10_000,
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}', '<rootDir>/services/**/*.test.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  setupFiles: ['react-native-gesture-handler/jestSetup', './scripts/jestSetup.cjs'],
  setupFilesAfterEnv: ['./scripts/jestPatience.cjs'],
  transformIgnorePatterns: [`/node_modules/(?!(${shipsModernSyntax}))`],
}
