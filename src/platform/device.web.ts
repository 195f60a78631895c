const ID_KEY = 'device:id'

export const getUserAgent = async (): Promise<string> => navigator.userAgent

export async function getUniqueId(): Promise<string> {
  const known = localStorage.getItem(ID_KEY)
  if (known) return known
  const id = crypto.randomUUID()
  localStorage.setItem(ID_KEY, id)
  return id
}

export const getSystemName = (): string => 'Web'
export const getSystemVersion = (): string => ''
export const getAppVersion = (): string => ''
export const getApiLevel = (): number => 0
