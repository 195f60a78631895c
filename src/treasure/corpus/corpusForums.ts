/** Collects the texts of one year about one thing. */
export type CorpusForum = { forumId: string; forumName: string; forumStatus?: string }

/** A button of the corpus. */
export type CorpusForumEntry = { name: string; originalData: CorpusForum }

export const seriesReset = (forums: readonly CorpusForum[]): CorpusForumEntry[] =>
  forums.map((forum) => ({ name: forum.forumName, originalData: forum }))

/** Those that hold a part of a name; all of them without one. */
export function entriesNamed(entries: CorpusForumEntry[], part: string): CorpusForumEntry[] {
  const wanted = part.trim()
  return wanted ? entries.filter(({ name }) => name.includes(wanted)) : entries
}
