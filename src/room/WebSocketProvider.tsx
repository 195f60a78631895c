import { createContext, type PropsWithChildren, useContext, useEffect, useState } from 'react'
import { RoomSocket } from './RoomSocket'

const Context = createContext<RoomSocket | null>(null)

/** Owns the room socket for the app's whole life, so that it outlives the room's screens. It connects when a room asks. */
export function WebSocketProvider({ children }: PropsWithChildren) {
  const [socket] = useState(() => new RoomSocket())
  useEffect(() => () => socket.disconnect(), [socket])
  return <Context.Provider value={socket}>{children}</Context.Provider>
}

/** Its `isConnected` redraws the observers that read it, and nobody else. */
export function useChatRoomWebSocketContext(): RoomSocket {
  const socket = useContext(Context)
  if (!socket) throw new Error('useChatRoomWebSocketContext 必須在 WebSocketProvider 中使用')
  return socket
}
