/** In a browser "the album" is the download folder: any picture address is downloaded there. */
export async function saveToAlbum(address: string): Promise<void> {
  const answer = await fetch(address)
  if (!answer.ok) throw new Error(`The picture answered ${answer.status}`)
  const place = URL.createObjectURL(await answer.blob())
  const link = document.createElement('a')
  link.href = place
  link.download = /^data:/.test(address) ? 'picture' : (new URL(address, location.href).pathname.split('/').pop() ?? 'picture')
  link.click()
  URL.revokeObjectURL(place)
}
