import { messageOf } from '@/net/diagnostics'
import { showAlert } from '@/platform/alert'
import { deleteFile, getFileSize } from '@/platform/files'
import { openUrl } from '@/platform/openUrl'
import { addressOf, isOwnPackage } from './apkFile'
import { findApkInstaller } from './apkInstaller'
import { attempt } from './attempt'

/** Hands a package to the system's installer, and tells the user when that fails; `advice` follows the reason. */
export async function installApk(path: string, advice = ''): Promise<void> {
  try {
    await handOver(path)
  } catch (error) {
    showAlert('安装失败', `安装过程中出现错误: ${messageOf(error) || '未知错误'}${advice}`)
  }
}

/** What a user can still do with a package that was downloaded but not installed. */
export const manualAdvice = (path: string): string => `。\n\n您可以手动前往下载文件夹安装APK文件：\n${path}`

async function handOver(path: string): Promise<void> {
  const installer = findApkInstaller()
  const ways = [installer?.installApk?.bind(installer, path), () => openUrl(addressOf(path))]
  for (const open of ways.filter((way) => way !== undefined)) {
    // Anew for each way: the file may have been exchanged while the first one had it.
    if (!(await isOwnPackage(path))) return refuse(path)
    try {
      await open()
      return
    } catch {
      // The next way may do.
    }
  }
  throw new Error('无法安装APK文件，请手动安装或检查权限设置')
}

/** Nothing here may lead the user to install the file by hand. */
async function refuse(path: string): Promise<void> {
  // A newer download is writing the file, and will offer it itself.
  if (attempt.isRunning) return
  const address = addressOf(path)
  if ((await getFileSize(address)) === null) throw new Error('APK文件不存在')
  await deleteFile(address).catch(() => {})
  showAlert('下载失败', '请检查网络连接后重试')
}
