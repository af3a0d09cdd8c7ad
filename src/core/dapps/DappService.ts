/*
 * Keeps one record for each site under its origin and decides which sites may see the account.
 * Changes assign a new `dapps` map to the store, which a later instance over the same storage
 * reads back. `addDapp` replaces whole records and then drops surplus visits, while `patchDapps`
 * merges fields into what is known. The narrower updates go through `patchDapps`, some of them
 * only for sites that already have a record.
 */
import {record, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {safeGetOrigin} from '@/core/foundation/format/safeParse'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoreServiceBase} from '@/core/foundation/storage/StoreServiceBase'
import {storedAccount} from '@/core/foundation/storage/storedAccount'
import type {DappRecord} from './DappRecord'

/**
 * Keys keep the order of insertion, which `withoutOldVisits` takes as the age of a site.
 */
type Dapps = Record<string, DappRecord>

/** Pages can move on to ever new sites by themselves, and every start reads all of them. */
const MOST_ONLY_VISITED = 100

const shape = record({dapps: usableEntries(record<DappRecord>({currentAccount: storedAccount}))})

/** Sites the wallet knows, by origin, in the order in which it first met them. */
export class DappService extends StoreServiceBase<{dapps: Dapps}> {
  constructor(options: {storageAdapter: StorageAdapter}) {
    super(APP_STORE_NAMES.dapps, {dapps: {}}, options, shape)
    // Callers get records without their keys, so a stored record that lacks its origin takes it
    // from the key.
    for (const [origin, dapp] of Object.entries(this.store.dapps)) dapp.origin ??= origin
  }

  addDapp(dapps: DappRecord | DappRecord[]) {
    // A known origin keeps its place in the order, but fields missing from the new record are
    // lost. Of two records with one origin the last wins.
    const added = [dapps].flat().map(dapp => [dapp.origin, dapp])
    this.store.dapps = withoutOldVisits({...this.store.dapps, ...Object.fromEntries(added)})
  }

  updateDapp(dapp: DappRecord) {
    this.addDapp(dapp)
  }

  patchDapps(patches: Record<string, Partial<DappRecord>>) {
    // The patch comes last and wins over the stored fields. The leading `origin` serves sites that
    // have no record yet.
    const patched = Object.entries(patches).map(([origin, patch]) => [
      origin,
      {origin, ...this.getDapp(origin), ...patch},
    ])
    this.store.dapps = {...this.store.dapps, ...Object.fromEntries(patched)}
  }

  getDapp(origin: string): DappRecord | undefined {
    return this.store.dapps[origin]
  }

  getDapps(): Dapps {
    return this.store.dapps
  }

  getConnectedDapp(origin: string): DappRecord | null {
    const dapp = this.getDapp(origin)
    // Null rather than undefined, since `hasPermission` compares with null.
    return dapp?.isConnected ? dapp : null
  }

  getConnectedDapps(): DappRecord[] {
    return Object.values(this.store.dapps).filter(dapp => dapp.isConnected)
  }

  getFavoriteDapps(): DappRecord[] {
    return Object.values(this.store.dapps).filter(dapp => dapp.isFavorite)
  }

  removeDapp(origin: string) {
    const {[origin]: _, ...others} = this.store.dapps
    this.store.dapps = others
  }

  updateFavorite(origin: string, isFavorite: boolean) {
    // Creates a record for an unknown site, unlike the updates below.
    this.patchDapps({[origin]: {isFavorite, favoriteAt: isFavorite ? Date.now() : null}})
  }

  updateConnected(origin: string, isConnected: boolean) {
    this.#patchKnown(origin, {isConnected})
  }

  disconnect(origin: string) {
    // The chain and the favourite mark stay for the next visit.
    this.#patchKnown(origin, {isConnected: false, currentAccount: null})
  }

  setChainId(origin: string, chainId: ChainEnum) {
    this.#patchKnown(origin, {chainId})
  }

  /** Whether pages of this origin may see the account. A page's whole address will do. */
  hasPermission(origin: string): boolean {
    return this.isInternalDapp(origin) || this.getConnectedDapp(safeGetOrigin(origin)) !== null
  }

  isInternalDapp(origin: string): boolean {
    return origin === INTERNAL_REQUEST_ORIGIN
  }

  #patchKnown(origin: string, patch: Partial<DappRecord>) {
    // An unknown site stays unknown, so disconnecting it leaves no empty record.
    if (this.getDapp(origin)) this.patchDapps({[origin]: patch})
  }
}

/** Whatever a person has decided about a site stays. Of all others the newest do. */
function withoutOldVisits(dapps: Dapps): Dapps {
  const visited = Object.entries(dapps).filter(([, dapp]) => isOnlyVisited(dapp))
  // The oldest come first: of 103 such sites the first 3 go, and of 100 or fewer none.
  const gone = new Set(visited.slice(0, -MOST_ONLY_VISITED).map(([origin]) => origin))
  return gone.size ? Object.fromEntries(Object.entries(dapps).filter(([origin]) => !gone.has(origin))) : dapps
}

function isOnlyVisited({isConnected, isFavorite, isSigned, chainId, currentAccount}: DappRecord): boolean {
  // The null account that `disconnect` leaves doesn't count as a decision, but a chosen chain
  // does.
  return !(isConnected || isFavorite || isSigned || chainId || currentAccount)
}
