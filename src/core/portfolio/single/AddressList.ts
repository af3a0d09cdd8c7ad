import {atom, getDefaultStore} from 'jotai'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import {preferenceService} from '@/core/container'
import type {RemoteDataUpserted} from '@/core/database/appOrmEvents'
import {reportError} from '@/platform/crashReports'
import {ASSET_KINDS, type AssetKind, type AssetRecords, type ShownAssets} from '../assetKinds'
import {isWorthReloading, RELOAD_DELAY} from '../sync/followWrites'
import {FIRST_ITEMS} from './firstItems'

/** Holds lists by the lower-case address that they belong to. */
export function heldListAtom<Kind extends AssetKind>() {
  return atom<Partial<Record<string, ShownAssets[Kind][]>>>({})
}

export type HeldListAtom<Kind extends AssetKind> = ReturnType<typeof heldListAtom<Kind>>

const store = getDefaultStore()

/** One kind of asset of one address. Another address gets another list, so that no late answer can reach it. */
export class AddressList<Kind extends AssetKind> {
  /** "error" also when only a part failed. The list then holds the last that was known of that part. */
  readonly statusAtom = atom<ListStatus>('pending')
  readonly dataAtom = atom((get): ShownAssets[Kind][] => get(this.#heldAtom)[this.#address] ?? [])

  readonly #kind: Kind
  readonly #address: string
  readonly #heldAtom: HeldListAtom<Kind>
  /** Counts the loads. Only the latest one may publish. */
  #turn = 0
  #isClosed = false
  #reloadTimer: ReturnType<typeof setTimeout> | undefined

  /** Lists of one address that are given the same atom share their content. */
  constructor(kind: Kind, address: string, heldAtom = heldListAtom<Kind>()) {
    this.#kind = kind
    this.#address = address.toLowerCase()
    this.#heldAtom = heldAtom
  }

  /** Gives the function that closes the list. A closed list neither loads nor publishes. */
  open(): () => void {
    this.#isClosed = false
    return () => {
      this.#isClosed = true
      this.cancel()
      clearTimeout(this.#reloadTimer)
    }
  }

  /** Shows what is known, then the current list. A failure shows in the status, and the list stays as it was. */
  readonly load = async (force = false): Promise<void> => {
    if (!this.#address || this.#isClosed) return
    const turn = ++this.#turn
    // The list can do without its first items: the sync below tells whether the load has failed.
    const first = await FIRST_ITEMS[this.#kind](this.#address, force).catch(() => [])
    if (turn !== this.#turn) return
    if (first.length) this.#publish(first, this.#status === 'error' ? 'error' : 'success')

    try {
      const known = first.length ? first : undefined
      const {items, isComplete} = await ASSET_KINDS[this.#kind].cache.sync(this.#address, {force, known})
      if (turn === this.#turn) this.#publish(items, isComplete ? 'success' : 'error')
    } catch {
      if (turn === this.#turn) store.set(this.statusAtom, 'error')
    }
  }

  /** The load under way publishes nothing more. */
  cancel() {
    this.#turn++
  }

  /** Applies the person's present settings to the list, without loading it. */
  retag() {
    const settings = preferenceService.getUserTokenSettingsSync()
    this.#hold(ASSET_KINDS[this.#kind].retag(store.get(this.dataAtom), settings))
  }

  /** Follows what anybody writes into the cache for this kind and address. */
  hear(event: RemoteDataUpserted) {
    if (event.owner_addr.toLowerCase() !== this.#address || this.#status === 'pending') return
    if (!isWorthReloading(event, store.get(this.dataAtom).length)) return
    clearTimeout(this.#reloadTimer)
    this.#reloadTimer = setTimeout(() => this.#reload().catch(reportError), RELOAD_DELAY)
  }

  async #reload() {
    const {cache} = ASSET_KINDS[this.#kind]
    const isExpired = await cache.isExpired(this.#address)
    const items = await cache.read(this.#address)
    if (!this.#isClosed) this.#publish(items, isExpired ? this.#status : 'success')
  }

  get #status(): ListStatus {
    return store.get(this.statusAtom)
  }

  #publish(items: readonly AssetRecords[Kind][], status: ListStatus) {
    this.#hold(ASSET_KINDS[this.#kind].build(items, preferenceService.getUserTokenSettingsSync()))
    store.set(this.statusAtom, status)
  }

  #hold(data: ShownAssets[Kind][]) {
    store.set(this.#heldAtom, held => ({...held, [this.#address]: data}))
  }
}
