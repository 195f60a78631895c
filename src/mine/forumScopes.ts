/** The posts of the public forums, labelled 帖子. */
export const PUBLIC_FORUMS = 'userPublic,recommend'
/** The picture posts of the discover feed, labelled 发现. */
export const DISCOVER = 'myForum'
