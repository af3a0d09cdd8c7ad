import {atom, getDefaultStore} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom, getBalance, type KnownBalance} from '@/core/database/balance/balanceCache'
import {isFresh} from '@/core/foundation/isFresh'
import {firstOfEach} from '@/core/foundation/lists'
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

/** The accounts that the person signs with. */
const ownAccountsAtom = atom(get => get(accountsAtom).list.filter(isCoreAccount))

/** Their balances, each address once. */
export const balanceAccountsAtom = atom((get): BalanceAccount[] => {
  const accounts = firstOfEach(get(ownAccountsAtom), ({address}) => address.toLowerCase())
  const balances = get(balancesAtom)
  return accounts.map(account => withBalance(account, balances[account.address.toLowerCase()]))
})

/** An address that two keyrings hold counts twice. */
export const accountsLengthAtom = atom(get => get(ownAccountsAtom).length)

/** How old the balances may get that a screen shows together. */
export const BALANCES_AGE_MS = 600_000

/** Asks for the balances of the own accounts. Without `fromApi` only for those that are not known, or old. */
export async function loadBalanceAccounts({fromApi}: {fromApi: boolean}): Promise<void> {
  const store = getDefaultStore()
  await store.set(accountsAtom)
  const accounts = store.get(balanceAccountsAtom)
  const isKnown = ({address, isOutdated}: BalanceAccount) =>
    !isOutdated && isFresh(getBalance(address)?.updateTime ?? 0, BALANCES_AGE_MS)
  const due = accounts.filter(account => fromApi || !isKnown(account))
  if (!due.length) return
  await apiBalance.renew(due.map(({address}) => address))
  await store.set(accountsAtom)
  const before = new Set(accounts.map(({address}) => address))
  const hasMore = store.get(balanceAccountsAtom).some(({address}) => !before.has(address))
  if (hasMore) await loadBalanceAccounts({fromApi: false})
}

/** An address without an entry adds nothing. */
export function totalBalanceOf(accounts: readonly BalanceAccount[], addresses: readonly string[]) {
  const entries = addresses.map(address => accounts.find(account => account.address === address.toLowerCase()))
  return {
    total: sumOf(entries, entry => entry?.balance).toNumber(),
    totalEvm: sumOf(entries, entry => entry?.evmBalance).toNumber(),
  }
}

function withBalance(account: KeyringAccount, known: KnownBalance = {}): BalanceAccount {
  const {balance, hasFailed} = known
  const {address, type, brandName} = account
  return {
    address: address.toLowerCase(),
    balance: balance?.total_usd_value || 0,
    evmBalance: balance?.evm_usd_value || 0,
    status: balance ? 'success' : hasFailed ? 'error' : 'pending',
    ...(balance && hasFailed && {isOutdated: true}),
    type,
    brandName,
  }
}
