import { dataOr } from './outcomes'

export const getBBSForumList = (page: number, size: number) => dataOr(undefined, 'bbsForumList', { page, size })
export const getBBSForumPostList = (page: number, size: number) => dataOr(undefined, 'bbsForumPostList', { page, size })
export const getBBSMainboardList = (page: number, size: number) => dataOr(undefined, 'bbsMainboardList', { page, size })
export const getBbsList = (page: number, size: number) => dataOr(undefined, 'list', { page, size })

export const createPostRequest = (post: object) => dataOr(undefined, 'createPostRequest', post)
export const replyPostRequest = (reply: object) => dataOr(undefined, 'replyPostRequest', reply)
export const listTreeRequest = (query: object) => dataOr(undefined, 'listTreeRequest', query)

export const gameTypeNewspaperIssueDetailkRequest = (id: string) => dataOr(undefined, 'gameTypeNewspaperIssueDetailkRequest', { id })
