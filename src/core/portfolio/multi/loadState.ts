import {atom, getDefaultStore} from 'jotai'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import type {AssetKind} from '../assetKinds'
import {assetAtom} from './assetsMap'

const store = getDefaultStore()

/** The lower-case addresses that are shown together; null before the first load. No other address enters the map. */
const shownAddressesAtom = atom<readonly string[] | null>(null)
/** For each kind, the addresses whose last load failed. */
const failuresAtom = atom<Record<AssetKind, readonly string[]>>({tokens: [], portfolios: [], nfts: []})
/** How many loads are under way. */
export const runningLoadsAtom = atom(0)

/** A kind is pending until the list of every address is known, unless one of them has failed. */
export const statusesAtom = atom((get): Record<AssetKind, ListStatus> => {
  const addresses = get(shownAddressesAtom)
  const statusOf = (kind: AssetKind): ListStatus => {
    if (!addresses) return get(accountsAtom).status === 'error' ? 'error' : 'pending'
    if (addresses.some(address => get(failuresAtom)[kind].includes(address))) return 'error'
    return addresses.every(address => get(assetAtom)[address]?.[kind]) ? 'success' : 'pending'
  }
  return {tokens: statusOf('tokens'), portfolios: statusOf('portfolios'), nfts: statusOf('nfts')}
})

/** Makes these the addresses that are shown, and takes all others out of the map. */
export function showAddresses(addresses: readonly string[]) {
  const shown = addresses.map(address => address.toLowerCase())
  store.set(shownAddressesAtom, shown)
  const entries = Object.entries(store.get(assetAtom))
  const kept = entries.filter(([address]) => isShown(address))
  if (kept.length < entries.length) store.set(assetAtom, Object.fromEntries(kept))
}

export function isShown(address: string): boolean {
  return store.get(shownAddressesAtom)?.includes(address.toLowerCase()) ?? false
}

export function setFailed(kind: AssetKind, address: string, hasFailed: boolean) {
  const owner = address.toLowerCase()
  const failures = store.get(failuresAtom)
  if (failures[kind].includes(owner) === hasFailed) return
  const others = failures[kind].filter(other => other !== owner)
  store.set(failuresAtom, {...failures, [kind]: hasFailed ? [...others, owner] : others})
}

/** Loads overlap, so they are counted: the first one to end must not hide the others. A quiet one is not shown. */
export async function whileLoading(load: () => Promise<unknown>, {isQuiet = false} = {}): Promise<void> {
  const count = isQuiet ? 0 : 1
  store.set(runningLoadsAtom, running => running + count)
  try {
    await load()
  } finally {
    store.set(runningLoadsAtom, running => running - count)
  }
}
