import { request } from './client'
import { orElse } from './diagnostics'
import { dataOr } from './outcomes'

export const likeToggleRequest = (target: object) =>
  orElse('likeToggleRequest', undefined, async () => JSON.stringify(await request('likeToggleRequest', target)))

export const favoriteToggleRequest = (targetRef: string, targetId: string, favoriteFlag: string, ipInfo?: string) =>
  orElse('favoriteToggleRequest', undefined, async () =>
    JSON.stringify(await request('favoriteToggleRequest', { targetRef, targetId, favoriteFlag, ipInfo })),
  )

export const addVisitRequest = (targetUserId: string, ipInfo?: string) => dataOr(undefined, 'addVisitRequest', { targetUserId, ipInfo })

export const userRelationshipRequest = (toUserId: string, ipInfo?: string) =>
  dataOr(undefined, 'userRelationshipRequest', { toUserId, ipInfo })

export const delUserRelationshipRequest = (toUserId: string, ipInfo?: string) =>
  dataOr(undefined, 'delUserRelationshipRequest', { toUserId, ipInfo })

export const delUserBlocklistRequest = (blockUserId: string) => dataOr(undefined, 'delUserBlocklistRequest', { blockUserId })
export const addUserBlocklistRequest = (user: object) => dataOr(undefined, 'addUserBlocklistRequest', user)
export const userBlocklistRequest = (query: object) => dataOr(undefined, 'userBlocklistRequest', query)

export const addViewhistoryRequest = (view: object) => dataOr(undefined, 'addViewhistoryRequest', view)
export const viewhistoryRequest = (query: object) => dataOr(undefined, 'viewhistoryRequest', query)
export const justviewAction = (view: object) => dataOr(undefined, 'justviewRequest', view)

export const addVoteRequest = (vote: object) => dataOr(undefined, 'addVoteRequest', vote)
export const getVoteAction = (query: object) => dataOr(undefined, 'getVoteRequest', query)
export const getVoteListAction = (query: object) => dataOr(undefined, 'getVoteListRequest', query)
export const viewVoteAction = (query: object) => dataOr(undefined, 'viewVoteRequest', query)

export const userCollectRequestApi = (query: object) => dataOr(undefined, 'userCollectRequest', query)
export const userLikeRequestApi = (query: object) => dataOr(undefined, 'userLikeRequest', query)
