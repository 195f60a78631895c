import { listsOf } from '@/mine/lists/listsOf'
import { ownPictureRows, postRows } from '@/mine/lists/rowKinds'
import { personalCenterStore, type PersonalTotals } from '@/mine/PersonalCenterStore'
import type { ProfileTab } from '@/mine/profile/ProfileTab'

/** What somebody wrote, collected and liked, for all to see. */
export function centreTabs(userId: string): readonly ProfileTab[] {
  const store = personalCenterStore
  const counted = (name: keyof PersonalTotals) => ({
    count: () => store.totalsOf(userId)[name],
    setCount: (total?: PersonalTotals[typeof name]) => store.setTotal(userId, name, total),
    isPublic: true,
  })
  return [
    {
      label: '创作',
      lists: listsOf({
        loadPosts: (page, size, forumId) => store.requestPersonalCreateList(page, size, userId, forumId),
        posts: counted('totalCreateFormListNum'),
        discover: counted('totalCreateDiscoverNum'),
        rows: [postRows, ownPictureRows],
        empty: () => '目前还没有内容~',
      }),
    },
    {
      label: '收藏',
      lists: listsOf({
        loadPosts: (page, size, forumId) => store.requestPersonalCollectList(page, size, userId, forumId),
        posts: counted('collectionPostNum'),
        discover: counted('collectionDiscoverNum'),
        loadIssues: (page, size) => store.requestPersonalCollectTKList(page, size, userId),
        issues: counted('collectionNSNum'),
        empty: () => '没有更多数据了',
      }),
    },
    {
      label: '喜欢',
      lists: listsOf({
        loadPosts: (page, size, forumId) => store.requestPersonalLikeList(page, size, userId, forumId),
        posts: counted('favoratePostNum'),
        discover: counted('favorateDiscoverNum'),
        loadIssues: (page, size) => store.requestPersonalLikePostList(page, size, userId),
        issues: counted('favoratePictureNum'),
        empty: () => '没有更多数据了',
      }),
    },
  ]
}
