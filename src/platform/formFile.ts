import { File } from 'expo-file-system'

/** A file on the device as a form takes it: Expo's `fetch` asks each part for its bytes. */
export const toFormFile = async (uri: string, type: string, name: string): Promise<Blob> =>
  ({ name, type, bytes: () => new File(uri).bytes() }) as unknown as Blob
