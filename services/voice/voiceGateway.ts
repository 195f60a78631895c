import type { Server } from 'node:http'
import { Refusal, type Environment } from '../base/router.ts'
import type { FaultControl } from '../net/faults.ts'
import { FaultyLine } from '../net/faultyLine.ts'
import { openSockets } from '../net/openSockets.ts'
import { startVoiceLife } from './voiceLife.ts'
import { VoiceRooms } from './voiceRooms.ts'
import { VoiceSession, type GatewayFrame } from './voiceSession.ts'

/**
 * Carries the sound of the voice rooms. For faults, it opens at "/voice/open", its frames go by their kind, such as
 * "/voice/event", and what a client asks of a room by its name: refusing "/voice/join" with the code 436 says that the user is there already.
 */
export function openVoiceGateway(server: Server, environment: Environment, control: FaultControl, talkEvery: number): () => void {
  const { db, voicePasses } = environment
  const rooms = new VoiceRooms(db)
  const sessions = new Map<VoiceSession, () => void>()
  const endAll = (isMeant: (session: VoiceSession) => boolean) => {
    for (const [session, close] of sessions) if (isMeant(session)) close()
  }
  voicePasses.onEnd = (pass) => endAll((session) => session.pass === pass)

  const endSockets = openSockets(server, control, {
    host: 'voice',
    path: '/voice/open',
    admit: () => (socket, record) => {
      const line = new FaultyLine<GatewayFrame>(socket, record, control, ({ janus }) => janus)
      const session = new VoiceSession({
        rooms,
        findPass: (secret) => voicePasses.find(secret),
        check(request) {
          const fault = control.take({ ...record, path: `/voice/${request}` }, false)
          // The line has kept it back already.
          if (fault && fault.kind !== 'delay') throw new Refusal(fault.errCode ?? '500', fault.errMessage ?? 'Refused')
        },
        endOthers: (own) => endAll((other) => other !== own && other.pass === own.pass),
        send: (frame) => line.send(frame),
      })
      const end = () => {
        sessions.delete(session)
        session.end()
      }
      sessions.set(session, () => {
        end()
        socket.close()
      })
      line.listen((frame) => session.hear(frame))
      return end
    },
  })

  const endLife = talkEvery ? startVoiceLife(environment, rooms, talkEvery) : () => {}

  return () => {
    endLife()
    endAll(() => true)
    endSockets()
  }
}
