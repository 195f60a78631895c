export async function openUrl(url: string): Promise<void> {
  if (!/^(https?|mailto|tel):/i.test(url)) throw new Error('This address opens nothing in a browser')
  window.open(url, '_blank', 'noopener')
}

export const openAppSettings = async (): Promise<void> => {}
