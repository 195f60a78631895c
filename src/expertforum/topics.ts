import type { Count, ForumPost } from '@/app/base/records'

/** A post as the topic lists hold it. */
export type ForumTopic = Partial<ForumPost> & { id: string; gameType?: Count }
