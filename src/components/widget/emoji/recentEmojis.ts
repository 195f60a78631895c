import { load, save, STORED_KEYS } from '@/base/storage'

/** Two rows of the sheet. */
const MOST_KEPT = 16

let recent: string[] = []

/** Newest first. */
export const getRecentEmojis = (): readonly string[] => recent

export function rememberEmoji(emoji: string): void {
  recent = [...new Set([emoji, ...recent])].slice(0, MOST_KEPT)
  void save(STORED_KEYS.recentEmojis, JSON.stringify(recent))
}

/** Read when the code loads, so that the sheet has them at once. */
async function readSaved(): Promise<void> {
  try {
    const saved: unknown = JSON.parse((await load(STORED_KEYS.recentEmojis)) ?? '[]')
    if (Array.isArray(saved)) recent = [...new Set([...recent, ...saved.filter((emoji) => typeof emoji === 'string')])].slice(0, MOST_KEPT)
  } catch {
    // The next choice writes the list anew.
  }
}

void readSaved()
