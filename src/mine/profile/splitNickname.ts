/** The first line takes more of the narrow Latin signs. */
function roomFor(nickname: string): number {
  const narrow = nickname.match(/[a-zA-Z0-9\s]/g)?.length ?? 0
  if (narrow === nickname.length) return 24
  const share = narrow / nickname.length
  return share >= 0.8 ? 20 : share >= 0.5 ? 18 : 12
}

/** A nickname in one or two lines. No sign is ever cut in half. */
export function splitNickname(nickname: string): [first: string, second?: string] {
  const room = roomFor(nickname)
  if (nickname.length <= room) return [nickname]
  const isWithinSign = /[\uD800-\uDBFF]/.test(nickname[room - 1]!) && /[\uDC00-\uDFFF]/.test(nickname[room]!)
  const end = isWithinSign ? room - 1 : room
  return [nickname.slice(0, end), nickname.slice(end)]
}
