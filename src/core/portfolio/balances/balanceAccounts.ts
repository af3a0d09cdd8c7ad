import {atom, getDefaultStore} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import {keyringService, preferenceService} from '@/core/container'
import {apiBalance} from '@/core/database/balance/apiBalance'
import type {AddressBalanceRecord} from '@/core/foundation/api/records/balances'
import {firstOfEach} from '@/core/foundation/lists'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {devLog} from '@/core/foundation/reports/devLog'
import {isCoreAccount} from '@/core/keyring/accountKinds'
import {sumOf} from '../sumOf'

/** Values are in US dollars, and 0 while none is known. */
export interface BalanceAccount extends Pick<KeyringAccount, 'type' | 'brandName'> {
  /** In lower case. */
  address: string
  balance: number
  /** The balance without app chains. */
  evmBalance: number
  /** "success" once any balance is known, however old it is. */
  status: ListStatus
  /** The last request for it has failed, and this is the balance from before. */
  isOutdated?: true
}

/** The balances last published: the saved ones, then those of the remote API. */
export const balanceAccountsAtom = atom<BalanceAccount[]>([])
/** The saved balances as the last load found them. */
export const balanceCacheAccountsAtom = atom<BalanceAccount[]>([])
/** An address that two keyrings hold counts twice. */
export const accountsLengthAtom = atom(0)

interface BalanceLoadOptions {
  fromApi: boolean
  accountsNoUnique: boolean
}

/**
 * Publishes the balances of the accounts that the person signs with. `accountsNoUnique` lists each address once. A
 * balance that was never read, or could not be read last time, is asked for even without `fromApi`.
 */
export async function loadBalanceAccounts({fromApi, accountsNoUnique}: BalanceLoadOptions): Promise<void> {
  const store = getDefaultStore()
  const own = await readOwnAccounts()
  const accounts = accountsNoUnique ? firstOfEach(own, ({address}) => address.toLowerCase()) : own
  const saved = accounts.map(withSavedBalance).map(keepOutdated(store.get(balanceAccountsAtom)))
  store.set(accountsLengthAtom, own.length)
  store.set(balanceCacheAccountsAtom, saved)
  store.set(balanceAccountsAtom, saved)
  const isDue = ({status, isOutdated}: BalanceAccount) => fromApi || isOutdated || status === 'pending'
  if (!saved.some(isDue)) return

  const queue = new PacedQueue({intervalCap: 10, interval: 2000})
  const fresh = await Promise.all(saved.map(entry => (isDue(entry) ? queue.add(() => withFreshBalance(entry)) : entry)))
  // If accounts came or went meanwhile, this list is out of date. Its balances are saved, so a new load finds them.
  if (keyOf(await readOwnAccounts()) === keyOf(own)) store.set(balanceAccountsAtom, fresh.map(withLatestBalance))
  else await loadBalanceAccounts({fromApi: false, accountsNoUnique})
  // The list of accounts carries the saved balances. They decide its order, and whose assets are read.
  await store.set(accountsAtom)
}

/** An address without an entry adds nothing. */
export function totalBalanceOf(accounts: readonly BalanceAccount[], addresses: readonly string[]) {
  const entries = addresses.map(address => accounts.find(account => account.address === address.toLowerCase()))
  return {
    total: sumOf(entries, entry => entry?.balance).toNumber(),
    totalEvm: sumOf(entries, entry => entry?.evmBalance).toNumber(),
  }
}

async function readOwnAccounts(): Promise<KeyringAccount[]> {
  return (await keyringService.getAllVisibleAccountsArray()).filter(isCoreAccount)
}

function keyOf(accounts: readonly KeyringAccount[]): string {
  return accounts.map(({address}) => address).join()
}

function withSavedBalance(account: KeyringAccount): BalanceAccount {
  return withBalance(account, preferenceService.getAddressBalance(account.address))
}

/** A saved balance does not become fresh by being read from the phone again. */
function keepOutdated(before: readonly BalanceAccount[]) {
  const outdated = new Set(before.filter(entry => entry.isOutdated).map(({address}) => address))
  return (entry: BalanceAccount): BalanceAccount => (outdated.has(entry.address) ? {...entry, isOutdated: true} : entry)
}

/** A load that began later may have ended first. */
function withLatestBalance(entry: BalanceAccount): BalanceAccount {
  return entry.status === 'success' && !entry.isOutdated ? withSavedBalance(entry) : entry
}

async function withFreshBalance(account: KeyringAccount): Promise<BalanceAccount> {
  try {
    return withBalance(account, await apiBalance.getAddressBalance(account.address.toLowerCase(), {force: true}))
  } catch (error) {
    devLog('balance not read', error)
    const saved = withSavedBalance(account)
    return saved.status === 'success' ? {...saved, isOutdated: true} : {...saved, status: 'error'}
  }
}

function withBalance({address, type, brandName}: KeyringAccount, record: AddressBalanceRecord | null): BalanceAccount {
  return {
    address: address.toLowerCase(),
    balance: record?.total_usd_value || 0,
    evmBalance: record?.evm_usd_value || 0,
    status: record ? 'success' : 'pending',
    type,
    brandName,
  }
}
