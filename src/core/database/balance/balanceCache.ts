import {atom, getDefaultStore} from 'jotai'
import type {AddressBalanceRecord} from '@/core/foundation/api/records/balances'
import {figure, listIfAny, record} from '@/core/foundation/api/shapes/Shape'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {StoredEntries} from '@/core/foundation/storage/StoredEntries'

export interface SavedBalance extends AddressBalanceRecord {
  /** When it was asked for, in milliseconds since the epoch. Absent if a part of it is older. */
  updateTime?: number
  /** Whether only core tokens were counted. */
  isCore?: boolean
}

export interface KnownBalance {
  /** Absent while none was ever read. */
  balance?: SavedBalance
  /** The last request has failed, and the balance is from before. */
  hasFailed?: boolean
}

/** By address in lower case. */
export type KnownBalances = Readonly<Partial<Record<string, KnownBalance>>>

const saved = new StoredEntries<SavedBalance>({
  storage: makeAppStorage({id: MMKV_FILE_NAMES.BALANCE}).storage,
  prefix: '',
  shape: record<SavedBalance>({total_usd_value: figure, chain_list: listIfAny(record({}))}),
})

const changedAtom = atom<KnownBalances>()

/** What every screen shows of an address's total. The file is read when the first one asks. */
export const balancesAtom = atom((get): KnownBalances => {
  const readSaved = () => Object.fromEntries([...saved.values].map(([owner, balance]) => [owner, {balance}]))
  return get(changedAtom) ?? readSaved()
})

/** The last known total, however old it is. */
export function getBalance(address: string): SavedBalance | null {
  return getDefaultStore().get(balancesAtom)[address.toLowerCase()]?.balance ?? null
}

/** Screens get all changes at once. An address keeps its balance if the change brings none. */
export function changeBalances(changes: readonly (KnownBalance & {address: string})[]) {
  const store = getDefaultStore()
  const known = {...store.get(balancesAtom)}
  for (const {address, balance, hasFailed} of changes) {
    const owner = address.toLowerCase()
    known[owner] = {balance: balance ?? known[owner]?.balance, hasFailed}
  }
  saved.setAll(changes.flatMap(({address, balance}) => (balance ? [[address.toLowerCase(), balance] as const] : [])))
  store.set(changedAtom, known)
}

export function deleteBalance(address: string) {
  const store = getDefaultStore()
  const {[address.toLowerCase()]: _, ...others} = store.get(balancesAtom)
  store.set(changedAtom, others)
  saved.delete(address.toLowerCase())
}
