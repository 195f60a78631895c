import { after } from 'node:test'
import type { ServicesOptions } from '../services/shell/startServices.ts'
import { keepMessages } from './messages.ts'
import { startWorld, type World } from './world.ts'

export type { Visit, World } from './world.ts'

/** Services in memory and a browser, for one file of journeys. Both end with it. */
export async function openWorld(options?: ServicesOptions): Promise<World> {
  const world = await startWorld(options)
  after(world.close)
  return {
    ...world,
    visit: (address, prepare, desk) =>
      world.visit(
        address,
        async (visit) => {
          await keepMessages(visit.page)
          await prepare?.(visit)
        },
        desk,
      ),
  }
}
