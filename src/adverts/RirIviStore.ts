import { makeAutoObservable } from 'mobx'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import type { SiteRecord } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { api } from '@/net/apiTable'
import { readData } from '@/net/drawRequests'
import { urlPath } from '@/net/urlPath'

export class RirIviStore {
  /** The site's partners. */
  websiteList: SiteRecord[] = []

  constructor() {
    makeAutoObservable(this, {}, { deep: false })
  }

  async requestWebsiteList(callback?: (ok: boolean) => void): Promise<void> {
    const sites = await readData(api.websiteListRequest.url + urlPath`${domainSimpleStore.manageSiteId}`)
    this.setWebsiteList(recordsOf(sites))
    callback?.(this.websiteList.length > 0)
  }

  setWebsiteList(list: SiteRecord[]): void {
    this.websiteList = list
  }
}

export const rirIviStore = new RirIviStore()
