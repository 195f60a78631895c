import { makeAutoObservable } from 'mobx'

export class NavigationStore {
  /** Height in points of the home tab's header as last laid out; 0 before. */
  navigationBarHeight = 0

  constructor() {
    makeAutoObservable(this)
  }

  setNavigationBarHeight(height: number): void {
    this.navigationBarHeight = height
  }
}

export const navigationStore = new NavigationStore()
