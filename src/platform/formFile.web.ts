/** A file on the device as a form takes it. */
export async function toFormFile(uri: string, type: string, name: string): Promise<Blob> {
  return new File([await (await fetch(uri)).blob()], name, { type })
}
