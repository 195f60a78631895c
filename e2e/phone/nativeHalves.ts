import { setTimeout as sleep } from 'node:timers/promises'
import { SharedObject } from './expoGlobals.ts'
import { screenSize } from './NativeViews.ts'
import { NativeRequest, NativeResponse, Sockets } from './network.ts'
import type { Phone } from './Phone.ts'

type Half = {
  views?: string[]
  modules?: Record<string, object>
}

const FRAME_MS = 16
/** How long a question of the system stays open. */
const ANSWER_MS = 100

const constants = (values: object = {}) => ({ getConstants: () => values })
const pixels = { ...screenSize, scale: 1, fontScale: 1 }

/** What scripts look for and do without: parts of other phones, of development, and of builds with more packages. */
export const elsewhere = new Set([
  ...['AccessibilityManager', 'EXDevLauncher', 'ExpoGo', 'ExpoObserve', 'ExpoUpdates', 'FrameRateLogger', 'KeyboardObserver'],
  ...['LinkingManager', 'NativeModulesProxy', 'NativeUnimoduleProxy', 'PlatformLocalStorage', 'RNC_AsyncSQLiteDBStorage', 'YiDunRisk'],
])

/** A module that does without a word whatever else it is told. */
const quiet = (own: object = {}): object => new Proxy(own, { get: (_own, name) => (name in own ? Reflect.get(own, name) : () => {}) })

/** What each package brings to the phone besides its scripts, as far as the app asks for it. */
export const nativeHalves = (phone: Phone): Record<string, Half> => ({
  'react-native': {
    views: [
      ...['RCTView', 'RCTText', 'RCTVirtualText', 'RCTRawText', 'RCTImageView', 'RCTScrollView', 'ModalHostView'],
      ...['TextInput', 'ProgressBar', 'SwipeRefreshLayout', 'HorizontalScrollView', 'HorizontalScrollContentView'].map(
        (name) => `Android${name}`,
      ),
    ],
    modules: {
      AccessibilityInfo: {},
      AppState: { ...constants({ initialAppState: 'active' }), getCurrentAppState: () => {} },
      Appearance: quiet(),
      BlobModule: constants(),
      DeviceEventManager: {},
      DeviceInfo: constants({ Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels } }),
      DialogManagerAndroid: constants(),
      ExceptionsManager: { reportException: () => {} },
      I18nManager: constants(),
      ImageLoader: {},
      IntentAndroid: {},
      // Without that list, each order comes by itself.
      NativeAnimatedModule: quiet({ queueAndExecuteBatchedOperations: undefined, startAnimatingNode: animate }),
      NativeDOMCxx: quiet(phone.views.elements),
      NativeMicrotasksCxx: { queueMicrotask },
      NativePerformanceCxx: { now: () => performance.now() },
      NativeReactNativeFeatureFlagsCxx: {},
      PermissionsAndroid: permissions(phone),
      PlatformConstants: constants({ Version: 35, reactNativeVersion: {} }),
      SoundManager: quiet(),
      SourceCode: constants(),
      StatusBarManager: quiet(constants()),
      WebSocketModule: new Sockets((name, body) => phone.emit(name, body)),
    },
  },
  'react-native-gesture-handler': { views: ['RNGestureHandlerRootView'], modules: { RNGestureHandlerModule: quiet() } },
  'react-native-incall-manager': { modules: { InCallManager: quiet() } },
  'react-native-pager-view': { views: ['RNCViewPager'] },
  'react-native-safe-area-context': { views: ['RNCSafeAreaProvider'], modules: { RNCSafeAreaContext: constants() } },
  'react-native-screens': { views: ['RNSScreen', 'RNSScreenContainer'], modules: { RNSModule: {} } },
  'react-native-svg': {
    views: ['SvgViewAndroid', 'Defs', 'Group', 'LinearGradient', 'Path', 'RadialGradient', 'Rect', 'Text', 'TSpan'].map(
      (name) => `RNSVG${name}`,
    ),
  },
  'react-native-webrtc': { modules: { WebRTCModule: quiet(phone.calls.module) } },
  'react-native-webview': { views: ['RNCWebView'], modules: { RNCWebViewModule: {} } },
  '@react-native-async-storage/async-storage': { modules: { RNCAsyncStorage: storage() } },
  expo: { modules: { ExpoFetchModule: { NativeRequest, NativeResponse } } },
  'expo-application': { modules: { ExpoApplication: {} } },
  'expo-constants': { modules: { ExponentConstants: { getWebViewUserAgentAsync: async () => 'Dalvik/2.1.0 (Linux; P98 4G八核版)' } } },
  'expo-device': { modules: { ExpoDevice: { platformApiLevel: 35 } } },
  'expo-image': {
    views: ['ViewManagerAdapter_ExpoImage'],
    modules: {
      ExpoImage: {
        loadAsync: async () => Object.assign(new SharedObject(), { width: 800, height: 1000 }),
        prefetch: async () => true,
        clearMemoryCache: async () => true,
      },
    },
  },
  'expo-linear-gradient': { views: ['ViewManagerAdapter_ExpoLinearGradient'], modules: { ExpoLinearGradient: {} } },
  'expo-secure-store': { modules: { ExpoSecureStore: secrets() } },
  'expo-splash-screen': { modules: { ExpoSplashScreen: { preventAutoHideAsync: async () => {}, hide: () => {} } } },
  'expo-video': { views: ['ViewManagerAdapter_ExpoVideo_SurfaceVideoView'], modules: { ExpoVideo: { VideoPlayer } } },
})

class VideoPlayer extends SharedObject {
  play(): void {}
  pause(): void {}
}

/** Whatever moves is there at once. */
function animate(_animation: number, _node: number, { toValue }: { toValue: number }, end: (result: object) => void): void {
  setTimeout(end, FRAME_MS, { finished: true, value: toValue })
}

/** The user allows everything, but has to be asked. The question lies over the app. */
const permissions = (phone: Phone) => ({
  checkPermission: async (name: string) => phone.allowed.has(name),
  async requestPermission(name: string) {
    phone.emit('appStateDidChange', { app_state: 'background' })
    await sleep(ANSWER_MS)
    phone.allowed.add(name)
    phone.emit('appStateDidChange', { app_state: 'active' })
    return 'granted'
  },
})

function storage() {
  const texts = new Map<string, string>()
  type Done = (failure: null, pairs?: [string, string | null][]) => void
  return {
    multiGet: (keys: string[], done: Done) =>
      done(
        null,
        keys.map((key) => [key, texts.get(key) ?? null]),
      ),
    multiSet(pairs: [string, string][], done: Done) {
      for (const [key, text] of pairs) texts.set(key, text)
      done(null)
    },
    multiRemove(keys: string[], done: Done) {
      for (const key of keys) texts.delete(key)
      done(null)
    },
  }
}

function secrets() {
  const texts = new Map<string, string>()
  return {
    getValueWithKeyAsync: async (key: string) => texts.get(key) ?? null,
    setValueWithKeyAsync: async (text: string, key: string) => void texts.set(key, text),
  }
}
