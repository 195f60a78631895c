import { Directory, File } from 'expo-file-system'
import * as FileSystem from 'expo-file-system/legacy'

/** Places are "file://" addresses; folders end in "/". */
export const getCacheFolder = (): string => FileSystem.cacheDirectory ?? ''
export const getDocumentsFolder = (): string => FileSystem.documentDirectory ?? ''

/** Makes a folder in one that exists. */
export async function makeFolder(folder: string): Promise<void> {
  const { exists, name, parentDirectory } = new Directory(folder)
  if (!exists) parentDirectory.createDirectory(name)
}

/** Also outside the app's own folders, where nothing may be written that isn't there yet: the folder has to make the file. */
export async function writeText(file: string, text: string): Promise<void> {
  const place = new File(file)
  if (!place.exists) place.parentDirectory.createFile(place.name, 'text/plain')
  await place.write(text)
}

export const writeBase64 = (file: string, base64: string): Promise<void> =>
  FileSystem.writeAsStringAsync(file, base64, { encoding: 'base64' })

/** Deleting what is not there is no failure. */
export async function deleteFile(file: string): Promise<void> {
  const place = new File(file)
  if (place.exists) place.delete()
}

/** Size in bytes; null when there is no such file. */
export async function getFileSize(file: string): Promise<number | null> {
  const { exists, size } = new File(file)
  return exists ? size : null
}

/** Downloads an address into a file and gives the HTTP status; `onProgress` hears the share done, 0 to 1. */
export async function downloadFile(url: string, file: string, onProgress?: (share: number) => void): Promise<number> {
  const task = FileSystem.createDownloadResumable(url, file, {}, ({ totalBytesWritten, totalBytesExpectedToWrite }) => {
    if (totalBytesExpectedToWrite > 0) onProgress?.(totalBytesWritten / totalBytesExpectedToWrite)
  })
  const result = await task.downloadAsync()
  if (!result) throw new Error('The download was cancelled')
  return result.status
}
