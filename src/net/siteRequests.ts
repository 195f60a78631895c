import { readData } from './drawRequests'
import { dataOr } from './outcomes'
import { BASE_URL_qe5 } from './serviceUrls'
import { urlPath } from './urlPath'

export const getGlobalAnnouncementListApi = () => readData(`${BASE_URL_qe5}/ann/global`)
export const getTeamAnnouncementListApi = () => readData(`${BASE_URL_qe5}/ann/team`)
export const getUserAnnouncementListApi = (id: string) => readData(BASE_URL_qe5 + urlPath`/ann/user/${id}`)
export const getWebsiteAnnouncementListApi = (websiteId: string) => readData(BASE_URL_qe5 + urlPath`/ann/website/${websiteId}`)
export const getDomainAnnouncementListApi = (domain: string) => readData(BASE_URL_qe5 + urlPath`/ann/domain/${domain}`)
export const announcementListRequestApi = (query: object) => dataOr(undefined, 'announcementListRequest', query)

export const getDomainSimpleApi = (siteKey: string) => readData(BASE_URL_qe5 + urlPath`/wm/domain/simple/${siteKey}`)
