import type { RoomUserInfo } from '@/base/records'
import { textOf } from '@/base/texts'
import { orElse } from '@/net/diagnostics'
import { requestFollowFlags } from '@/people/followFlags'
import { readUserCards } from '@/people/readUserCards'
import { useLookUps } from '@/social/useLookUps'

type Received = { msgObj?: { userId?: unknown } | null }

export const senderOf = ({ msgObj }: Received): string => textOf(msgObj?.userId)

const sendersOf = (messages: readonly Received[]): string[] => [...new Set(messages.map(senderOf).filter(Boolean))]

/** Who of the senders follows the user. The messages show without it. */
export function useFans(messages: readonly Received[]): (message: Received) => boolean {
  const { known } = useLookUps(messages, (fresh) => requestFollowFlags(sendersOf(fresh), '2'))
  return (message) => known.get(senderOf(message)) === 'y'
}

/** Name and picture of the senders, where the messages have none. */
export function useSenderCards(messages: readonly Received[]): (message: Received) => RoomUserInfo | undefined {
  const { known } = useLookUps(messages, async (fresh) => {
    const cards = await orElse('Senders', [], () => readUserCards(sendersOf(fresh)))
    return new Map(cards.map((card) => [String(card.userId), card]))
  })
  return (message) => known.get(senderOf(message))
}
