import { createContext, type PropsWithChildren, useContext, useEffect, useMemo, useState } from 'react'
import { RoomSocket } from './RoomSocket'

type RoomSocketContext = Pick<RoomSocket, 'connect' | 'disconnect' | 'sendMessage' | 'subscribe' | 'unsubscribe'> & { isConnected: boolean }

const Context = createContext<RoomSocketContext | null>(null)

/** Owns the room socket for the app's whole life, so that it outlives the room's screens. It connects when a room asks. */
export function WebSocketProvider({ children }: PropsWithChildren) {
  const [isConnected, setConnected] = useState(false)
  const [socket] = useState(() => new RoomSocket(setConnected))
  useEffect(() => () => socket.disconnect(), [socket])

  const context = useMemo(
    () => ({
      isConnected,
      connect: (roomId: string, userId: string) => socket.connect(roomId, userId),
      disconnect: () => socket.disconnect(),
      sendMessage: (frame: string) => socket.sendMessage(frame),
      subscribe: (listener: (frame: string) => void) => socket.subscribe(listener),
      unsubscribe: (listener: (frame: string) => void) => socket.unsubscribe(listener),
    }),
    [isConnected, socket],
  )
  return <Context.Provider value={context}>{children}</Context.Provider>
}

export function useChatRoomWebSocketContext(): RoomSocketContext {
  const context = useContext(Context)
  if (!context) throw new Error('useChatRoomWebSocketContext 必須在 WebSocketProvider 中使用')
  return context
}
