import { messageOf } from '@/net/diagnostics'
import { showAlert } from '@/platform/alert'
import { deleteFile, downloadFile } from '@/platform/files'
import { addressOf, getAvailableDownloadPath, waitForFileExists } from './apkFile'
import { askToAgree } from './askToAgree'
import { attempt } from './attempt'
import { installApk, manualAdvice } from './installApk'
import { checkInstallPermission, cleanupInstallContext } from './installPermission'
import { requestStoragePermission } from './requestStoragePermission'

export type DownloadCallbacks = {
  onStart?: () => void
  /** Whole percent, at most every tenth of the way. */
  onProgress?: (percent: number) => void
  onSuccess?: (filePath: string) => void
  onError?: (message: string) => void
  onComplete?: () => void
}

const OK = 200

/** Downloads a package, checks it and installs it. The user learns the outcome from system alerts. */
export async function downloadAndInstallApk(url: unknown, callbacks: DownloadCallbacks = {}): Promise<void> {
  if (!url || typeof url !== 'string') {
    callbacks.onError?.('下载地址无效')
    return
  }
  if (attempt.isRunning) return
  attempt.isRunning = true
  try {
    const path = await download(url, callbacks)
    if (path) await offerInstall(path)
  } catch (error) {
    callbacks.onError?.(messageOf(error) || '未知错误')
    showAlert('下载出错', messageOf(error) || '未知错误')
  } finally {
    attempt.isRunning = false
    callbacks.onComplete?.()
  }
}

/** The package's path; undefined when there is none and the user knows why. */
async function download(url: string, callbacks: DownloadCallbacks): Promise<string | undefined> {
  const { onStart, onProgress, onSuccess, onError } = callbacks
  const fail = (reason: string, advice: string): undefined => {
    onError?.(reason)
    showAlert('下载失败', advice)
  }

  if (!(await requestStoragePermission())) {
    onError?.('需要存储权限才能下载APK文件')
    return undefined
  }
  const path = await getAvailableDownloadPath().catch(() => undefined)
  if (!path) return fail('无法访问存储目录，请检查存储权限', '无法访问存储目录，请检查存储权限')

  // A package that still waits for its permission would be the one deleted here.
  cleanupInstallContext()
  await deleteFile(addressOf(path))
  onStart?.()
  const status = await downloadFile(url, addressOf(path), everyTenth(onProgress))
  if (status !== OK) return fail(`下载失败，状态码: ${status}`, '请检查网络连接后重试')
  if (!(await waitForFileExists(path, 8, 1500))) {
    return fail(`下载完成但文件验证失败: ${path}`, '文件下载失败，可能是存储权限或磁盘空间不足')
  }
  onSuccess?.(path)
  return path
}

function everyTenth(tell: DownloadCallbacks['onProgress']): (share: number) => void {
  let told = 0
  return (share) => {
    const tenth = Math.floor(share * 10)
    if (tenth <= told) return
    told = tenth
    tell?.(Math.round(share * 100))
  }
}

async function offerInstall(path: string): Promise<void> {
  const permission = await checkInstallPermission(path)
  if (permission === 'refused') {
    showAlert('权限不足', '需要"安装未知应用"权限才能安装APK文件。请在系统设置中授予权限后重新尝试下载安装。')
  }
  if (permission !== 'granted') return
  // Not awaited: the attempt is over once the question stands.
  void askToAgree('下载完成', '点击确定开始安装应用', '确定').then((isWanted) =>
    isWanted ? installApk(path, manualAdvice(path)) : undefined,
  )
}
