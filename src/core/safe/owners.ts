import type {KeyringAccount} from '@/core/accounts/Account'
import {isSameAddress} from '@/core/foundation/format/address'
import {groupBy} from '@/core/foundation/lists'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'

const {PRIVATE_KEY, MNEMONIC, HARDWARE, WALLETCONNECT, WATCH, GNOSIS} = KEYRING_CLASS

/** Of an owner that the wallet holds in several ways, the one that signs most easily stands for it. */
const ownerPriority: readonly string[] = [
  PRIVATE_KEY,
  MNEMONIC,
  HARDWARE.LEDGER,
  HARDWARE.ONEKEY,
  HARDWARE.KEYSTONE,
  WALLETCONNECT,
  WATCH,
]

export interface OwnerRow {
  address: string
  /** Absent when the wallet does not hold the owner. */
  account?: KeyringAccount
}

export function isAmong(addresses: readonly string[], address: string): boolean {
  return addresses.some(other => isSameAddress(other, address))
}

/** The owners that the wallet holds, in the wallet's order, and then the others in the Safe's. */
export function ownerRows(owners: readonly string[], accounts: readonly KeyringAccount[]): OwnerRow[] {
  const held = accounts.filter(({address}) => isAmong(owners, address))
  const groups = groupBy(held, ({address}) => address.toLowerCase())
  const ownRows = [...groups].map(([address, group]) => {
    const [best = group[0]] = ownerPriority.flatMap(wanted => group.filter(({type}) => type === wanted))
    return {address, account: best}
  })
  return [...ownRows, ...owners.filter(owner => !groups.has(owner.toLowerCase())).map(address => ({address}))]
}

const EXECUTOR_RANKS: Readonly<Record<string, number>> = {[MNEMONIC]: 1, [PRIVATE_KEY]: 2, [WATCH]: 10}
const OTHER_RANK = 3

/** Anybody but a Safe can execute what is confirmed. The owners come first. */
export function executorsFor<Held extends KeyringAccount>(
  owners: readonly string[],
  accounts: readonly Held[],
): Held[] {
  const ownerKey = ({address}: Held) => (isAmong(owners, address) ? -1 : 1)
  const typeKey = ({type}: Held) => EXECUTOR_RANKS[type] ?? OTHER_RANK
  return accounts
    .filter(({type}) => type !== GNOSIS)
    .sort((one, other) => ownerKey(one) - ownerKey(other) || typeKey(one) - typeKey(other))
}
