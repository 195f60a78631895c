import { userStore } from '@/app/UserStore'

/** Who the room service takes the viewer for: the user, else its guest. */
export const viewerId = (): string => String((userStore.isLogin ? userStore.userId : userStore.anonymousUserId) ?? '')
