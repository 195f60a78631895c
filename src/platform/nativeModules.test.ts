import { findNativeModule } from './nativeModules'

test("modules of Expo's kind are found too", () => {
  Object.assign(globalThis.expo.modules, { ApkInstaller: { installApk: () => {} } })
  expect(findNativeModule('ApkInstaller')).toHaveProperty('installApk')
  expect(findNativeModule('Nobody')).toBeUndefined()
})
