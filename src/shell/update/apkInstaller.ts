import { findNativeModule } from '@/platform/nativeModules'

type ApkInstaller = {
  installApk(path: string): Promise<unknown>
  /** Whether the app may install packages. */
  canRequestPackageInstalls(): Promise<boolean>
  /** Opens the system setting that allows it. */
  requestInstallPermission(): Promise<unknown>
}

/** The build's installer module; a build may lack it, or parts of it. */
export const findApkInstaller = (): Partial<ApkInstaller> | undefined => findNativeModule('ApkInstaller')
