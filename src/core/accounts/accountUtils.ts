import {isSameAddress} from '@/core/foundation/format/address'
import {accountKind, canSign, signingRank} from '@/core/keyring/accountKinds'
import type {KeyringAccount} from './Account'

type AccountId = Pick<KeyringAccount, 'address' | 'brandName' | 'type'>
type PinnedAccount = Pick<KeyringAccount, 'address' | 'brandName'>

/** One address may be held by keyrings of two types. */
export function isSameAccount(account: AccountId, other?: AccountId | null): boolean {
  return (
    isSameAddress(account.address, other?.address) &&
    account.brandName === other?.brandName &&
    account.type === other.type
  )
}

/** Sorts the list itself, richest first. */
export function sortAccountsByBalance<T extends {balance?: number}>(accounts: T[]): T[] {
  return accounts.sort((a, b) => (b.balance || 0) - (a.balance || 0))
}

/** Pinned accounts first, each group richest first. A pin stands for one account. */
export function sortAccountList<T extends PinnedAccount & {balance?: number}>(
  accounts: readonly T[],
  {highlightedAddresses = []}: {highlightedAddresses?: readonly PinnedAccount[]} = {},
): T[] {
  const pinned = new Set<T>()
  for (const pin of highlightedAddresses) {
    const account = accounts.find(
      other => !pinned.has(other) && isSameAddress(other.address, pin.address) && other.brandName === pin.brandName,
    )
    if (account) pinned.add(account)
  }
  const others = accounts.filter(account => !pinned.has(account))
  return [...sortAccountsByBalance([...pinned]), ...sortAccountsByBalance(others)]
}

/** Sorts the list itself: accounts that can sign with the least effort come first. */
export function findAccountByPriority<T extends {type?: string}>(accounts: T[]): T | undefined {
  return accounts.sort((a, b) => signingRank(a.type) - signingRank(b.type))[0]
}

/**
 * The account that a remembered one stands for today: a way to hold an address comes and goes, and the address stays.
 * Nothing once the wallet has left the address.
 */
export function heldAs<T extends KeyringAccount>(remembered: AccountId, accounts: readonly T[]): T | undefined {
  const held = accounts.filter(({address}) => isSameAddress(address, remembered.address))
  const able = held.filter(canSign)
  const choice = able.length ? able : held
  return choice.find(account => isSameAccount(account, remembered)) ?? findAccountByPriority(choice)
}

export function isWatchOrSafeAccount(account?: {type: string} | string | null): boolean {
  const category = accountKind(typeof account === 'string' ? account : account?.type)?.category
  return category === 'WatchMode' || category === 'Contract'
}

/** Accounts that the user has the keys of. */
export function filterMyAccounts<T extends {type: string}>(accounts: readonly T[]): T[] {
  return accounts.filter(account => !isWatchOrSafeAccount(account))
}

/** Signs what the app's own forms send in the compact sheet, or with no sheet at all. */
export function isAccountSupportMiniApproval(type?: string): boolean {
  const signs = accountKind(type)?.signs
  return signs === 'directly' || signs === 'inMiniSheet'
}

/** Signs without a further screen. */
export function isAccountSupportDirectSign(type?: string): boolean {
  return accountKind(type)?.signs === 'directly'
}
