import { observable } from 'mobx'

/** Whether an update has the user's attention; announcements wait. */
export const updateWindow = observable({ isOpen: false })
