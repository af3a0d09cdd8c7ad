import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

const keyOf = (tabId: string) => `@browserTabShot:${tabId}`

/**
 * Pictures of browser tabs, each under a key of its own. Within the tab state every page load would write all of them
 * again, and together they would outgrow the storage of a browser.
 */
export class TabShots {
  readonly #shots = new Map<string, string | undefined>()

  constructor(private readonly storage: StorageAdapter) {}

  get(tabId: string): string | undefined {
    if (!this.#shots.has(tabId)) this.#shots.set(tabId, this.storage.getItem<string>(keyOf(tabId)) ?? undefined)
    return this.#shots.get(tabId)
  }

  set(tabId: string, shot: string) {
    if (this.get(tabId) === shot) return
    this.#shots.set(tabId, shot)
    this.storage.setItem(keyOf(tabId), shot)
  }

  remove(tabId: string) {
    this.#shots.delete(tabId)
    this.storage.removeItem(keyOf(tabId))
  }
}
