import { userStore } from '@/app/UserStore'

/** Who the room service takes the viewer for: the user, else its guest. */
export const viewerId = (): string => String((userStore.isLogin ? userStore.userId : userStore.anonymousUserId) ?? '')

/** What the viewer is called in a room. */
export const viewerName = (): string => (userStore.isLogin ? (userStore.userInfo.nickname ?? '') : `游客${viewerId()}`)
