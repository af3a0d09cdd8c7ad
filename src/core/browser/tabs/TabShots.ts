import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {openCache} from '@/core/foundation/storage/makeAppStorage'

/** Pictures of browser tabs, as data addresses by the tab's id. Nothing opens their file before the first is needed. */
export class TabShots {
  readonly #file = openCache({id: MMKV_FILE_NAMES.TABSHOTS})
  readonly #listeners = new Set<() => void>()

  get(tabId: string): string | undefined {
    return this.#file.getString(tabId)
  }

  set(tabId: string, shot: string) {
    this.#file.set(tabId, shot)
    this.#tell()
  }

  /** Also forgets tabs that were closed by a start or before a crash. */
  keepOnly(tabIds: readonly string[]) {
    for (const id of this.#file.getAllKeys()) if (!tabIds.includes(id)) this.#file.delete(id)
    this.#tell()
  }

  /** Bound, so that a hook can take it. Returns the function that ends it. */
  readonly onChange = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  #tell() {
    for (const listener of [...this.#listeners]) listener()
  }
}
