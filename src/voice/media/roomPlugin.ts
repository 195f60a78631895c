import type { JanusRoomInfo } from './types'

export const ROOM_PLUGIN = 'janus.plugin.videoroom'

/** Somebody in the room who can be heard. His id is his user id. */
export type Publisher = { id: string; display?: string; streams?: unknown }

/** What the plugin says. Only the fields of its kind are there. */
export type RoomEvent = {
  videoroom?: string
  private_id?: number
  publishers?: unknown
  leaving?: string
  unpublished?: string
  error_code?: number
}

export type Room = Pick<JanusRoomInfo, 'roomId'> & { privateId?: number }

/** The display of a publisher tells with what he speaks. */
export function parseDisplay(raw?: string): { nickname?: string; platform?: string; raw?: string; isJSON: boolean } {
  try {
    const display = JSON.parse(raw ?? '') as { nickname?: string; platform?: string } | null
    if (display?.platform !== undefined) return { nickname: display.nickname, platform: display.platform, raw, isJSON: true }
  } catch {
    // Others than this app name themselves as they like.
  }
  return { raw, isJSON: false }
}
