import type { ReactElement } from 'react'
import type { Count, ForumPost, NewspaperIssue } from '@/base/records'
import type { Page } from '@/base/usePagedList'
import { DISCOVER, PUBLIC_FORUMS } from '@/mine/forumScopes'
import type { AnyList, RowKind } from './ListSource'
import { issueRows, pictureRows, postRows } from './rowKinds'

/** Where a list's length is kept. */
type Counted = { count: () => Count | undefined; setCount: (total?: Count) => void; isPublic?: boolean }

type Things = {
  loadPosts: (page: number, size: number, forumId: string) => Promise<Page<ForumPost>>
  posts: Counted
  discover: Counted
  /** How both show, where that is not the usual way. */
  rows?: [posts: RowKind<ForumPost>, discover: RowKind<ForumPost>]
  loadIssues?: (page: number, size: number) => Promise<Page<NewspaperIssue>>
  issues?: Counted
  empty: (label: string) => string | ReactElement
}

/** The lists under a main tab: posts of the public forums, those of the discover feed and mostly newspaper issues. */
export function listsOf({ loadPosts, posts, discover, rows = [postRows, pictureRows], loadIssues, issues, empty }: Things): AnyList[] {
  const postLists: AnyList[] = [
    { ...rows[0], ...posts, label: '帖子', loadPage: (page, size) => loadPosts(page, size, PUBLIC_FORUMS), empty: empty('帖子') },
    { ...rows[1], ...discover, label: '发现', loadPage: (page, size) => loadPosts(page, size, DISCOVER), empty: empty('发现') },
  ]
  return loadIssues ? [...postLists, { ...issueRows, ...issues, label: '图纸', loadPage: loadIssues, empty: empty('图纸') }] : postLists
}
