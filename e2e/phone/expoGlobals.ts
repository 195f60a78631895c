class EventEmitter {
  addListener() {
    return { remove: () => {} }
  }
  removeListener(): void {}
  removeAllListeners(): void {}
}

export class SharedObject extends EventEmitter {
  release(): void {}
}

/** What Expo's modules are made of. None of them has anything to tell here. */
export const expoGlobals = {
  EventEmitter,
  NativeModule: EventEmitter,
  SharedObject,
  SharedRef: SharedObject,
  getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
}
