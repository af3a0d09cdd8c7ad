import {isSameAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {KeyringAccount} from './Account'

type AccountId = Pick<KeyringAccount, 'address' | 'brandName' | 'type'>
type PinnedAccount = Pick<KeyringAccount, 'address' | 'brandName'>

const {HdKeyring, SimpleKeyring, LedgerKeyring, OneKeyKeyring, KeystoneKeyring, GnosisKeyring, WatchAddressKeyring} =
  KEYRING_TYPE

/** The best first. */
const PRIORITY: readonly string[] = [
  HdKeyring,
  SimpleKeyring,
  LedgerKeyring,
  OneKeyKeyring,
  KeystoneKeyring,
  GnosisKeyring,
]
const DIRECT_SIGN_TYPES: readonly string[] = [HdKeyring, SimpleKeyring]
const MINI_APPROVAL_TYPES: readonly string[] = [HdKeyring, SimpleKeyring, LedgerKeyring, OneKeyKeyring]
const WATCH_OR_SAFE_TYPES: readonly string[] = [WatchAddressKeyring, GnosisKeyring]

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
  const rank = ({type = ''}: T) => (PRIORITY.includes(type) ? PRIORITY.indexOf(type) : PRIORITY.length)
  return accounts.sort((a, b) => rank(a) - rank(b))[0]
}

export function isWatchOrSafeAccount(account?: {type: string} | string | null): boolean {
  return WATCH_OR_SAFE_TYPES.includes((typeof account === 'string' ? account : account?.type) ?? '')
}

/** Accounts that the user has the keys of. */
export function filterMyAccounts<T extends {type: string}>(accounts: readonly T[]): T[] {
  return accounts.filter(account => !isWatchOrSafeAccount(account))
}

export function isAccountSupportMiniApproval(type = ''): boolean {
  return MINI_APPROVAL_TYPES.includes(type)
}

/** Signs without a further screen. */
export function isAccountSupportDirectSign(type = ''): boolean {
  return DIRECT_SIGN_TYPES.includes(type)
}
