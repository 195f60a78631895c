import type { IComputedValue } from 'mobx'
import { createContext, useContext, type ComponentRef } from 'react'
import type { View } from 'react-native'
import type { ChatRoomModel } from '@/chatroom/main/ChatRoomModel'
import type { ChatMessage } from '@/room/ChatMessage'
import type { RowShake } from './RowShake'

/** What the rows know of their conversation, and what taps on them do. It stays the same for as long as the room is open. */
export type RowActions = {
  room: ChatRoomModel
  /** The room's record changes often, and its owner never. */
  ownerId: IComputedValue<string>
  shake: RowShake
  /** Opens the menu of a message, or the answer button of a text, at `view`. */
  open(message: ChatMessage, view: ComponentRef<typeof View> | null): void
  /** Shows what a message holds. */
  show(message: ChatMessage): void
  jumpTo(message: ChatMessage): void
  onAvatarPress(userId: string): void
  onDrag(): void
}

const Actions = createContext<RowActions | null>(null)

export const RowActionsProvider = Actions.Provider

export function useRowActions(): RowActions {
  const actions = useContext(Actions)
  if (!actions) throw new Error('A message row needs its conversation')
  return actions
}

/** False while another screen lies over the room. */
export const RoomFocus = createContext(true)
