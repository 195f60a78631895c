/** A file on the device as a form takes it. */
export const toFormFile = async (uri: string, type: string, name: string): Promise<Blob> => ({ uri, type, name }) as unknown as Blob
