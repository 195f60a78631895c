import { now } from '@/platform/clock'
import { getApiLevel } from '@/platform/device'
import { deleteFile, getDocumentsFolder, getFileSize, makeFolder, writeText } from '@/platform/files'
import { getExternalFolders, readFileIdentity, readOwnIdentity } from '@/platform/packages'

const FILE_NAME = 'app-latest.apk'
const ANDROID_10 = 29

/** The installer and the user see plain paths, the file functions take addresses. */
export const addressOf = (path: string): string => `file://${path}`
const pathOf = (address: string): string => address.replace(/^file:\/\//, '').replace(/\/$/, '')

function candidates(): string[] {
  const documents = pathOf(getDocumentsFolder())
  const external = getExternalFolders()
  if (!external) return [documents]
  const { appFiles, publicDownloads, root } = external
  const ownDownloads = appFiles && getApiLevel() >= ANDROID_10 ? `${appFiles}/Download` : null
  return [ownDownloads, publicDownloads, `${root}/Download`, documents, appFiles].filter((folder) => folder !== null)
}

async function isWritable(folder: string): Promise<boolean> {
  const probe = addressOf(`${folder}/test_write_${now()}.txt`)
  try {
    await makeFolder(addressOf(folder))
    await writeText(probe, 'test')
    await deleteFile(probe)
    return true
  } catch {
    return false
  }
}

/** Where the package goes: the first folder that takes a file. */
export async function getAvailableDownloadPath(): Promise<string> {
  for (const folder of candidates()) {
    if (await isWritable(folder)) return `${folder}/${FILE_NAME}`
  }
  throw new Error('无法找到可用的下载目录')
}

const hasContent = async (path: string): Promise<boolean> => {
  try {
    return ((await getFileSize(addressOf(path))) ?? 0) > 0
  } catch {
    return false
  }
}

export async function waitForFileExists(path: string, tries = 5, delay = 1000): Promise<boolean> {
  for (let rest = tries; rest > 0; rest--) {
    if (await hasContent(path)) return true
    if (rest > 1) await new Promise((resolve) => setTimeout(resolve, delay))
  }
  return false
}

/**
 * Whether a package file is this very app, signed by the same hand. Its address comes from outside
 * and others may write where it lies, so nothing goes to the installer without this.
 */
export async function isOwnPackage(path: string): Promise<boolean> {
  try {
    const own = await readOwnIdentity()
    const found = await readFileIdentity(path)
    if (!own?.certificates.length || !found) return false
    const isSameSigner = [...own.certificates].sort().join() === [...found.certificates].sort().join()
    return own.applicationId === found.applicationId && isSameSigner
  } catch {
    return false
  }
}
