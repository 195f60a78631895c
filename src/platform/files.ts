import * as FileSystem from 'expo-file-system/legacy'

/** Places are "file://" addresses; folders end in "/". */
export const getCacheFolder = (): string => FileSystem.cacheDirectory ?? ''
export const getDocumentsFolder = (): string => FileSystem.documentDirectory ?? ''

export const makeFolder = (folder: string): Promise<void> => FileSystem.makeDirectoryAsync(folder, { intermediates: true })

export const writeText = (file: string, text: string): Promise<void> => FileSystem.writeAsStringAsync(file, text)

export const writeBase64 = (file: string, base64: string): Promise<void> =>
  FileSystem.writeAsStringAsync(file, base64, { encoding: 'base64' })

/** Deleting what is not there is no failure. */
export const deleteFile = (file: string): Promise<void> => FileSystem.deleteAsync(file, { idempotent: true })

/** Size in bytes; null when there is no such file. */
export async function getFileSize(file: string): Promise<number | null> {
  const info = await FileSystem.getInfoAsync(file)
  return info.exists ? info.size : null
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
