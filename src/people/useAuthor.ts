import { useEffect, useState } from 'react'
import { Author } from './Author'

/** Somebody on a screen that shows more than him. Read it in an observer. */
export function useAuthor(userId: string, hasRank = true): Author {
  const [author] = useState(() => new Author())
  useEffect(() => author.watch(), [author])
  useEffect(() => void author.load(userId, hasRank), [author, userId, hasRank])
  return author
}
