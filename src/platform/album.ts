import { saveToLibraryAsync } from 'expo-media-library/legacy'

/** Puts a "file://" picture into the photo album. */
export const saveToAlbum = (file: string): Promise<void> => saveToLibraryAsync(file)
