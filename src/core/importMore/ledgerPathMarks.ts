import {atom, getDefaultStore} from 'jotai'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {apiLedger} from '@/core/hardware/ledger/apiLedger'
import type {InitialAccounts} from '@/core/hardware/ledger/LedgerKeyring'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'

/** The first addresses of the Ledger in use, read once. Connecting a Ledger empties it. */
export const initAccountsAtom = atom<InitialAccounts | undefined>(undefined)

/** Whether the first addresses of each kind of path hold anything. Unknown where a balance could not be read. */
export async function readLedgerPathMarks(): Promise<Record<LedgerHDPathType, boolean | undefined>> {
  const store = getDefaultStore()
  const accounts = store.get(initAccountsAtom) ?? (await apiLedger.getInitialAccounts())
  store.set(initAccountsAtom, accounts)
  return {
    LedgerLive: await holdAnything(accounts.LedgerLive),
    BIP44: await holdAnything(accounts.BIP44),
    Legacy: await holdAnything(accounts.Legacy),
  }
}

async function holdAnything(accounts: IndexedAddress[]): Promise<boolean | undefined> {
  const answers = await Promise.allSettled(accounts.map(({address}) => apiBalance.getAddressBalance(address)))
  if (answers.some(answer => answer.status === 'fulfilled' && answer.value.total_usd_value)) return true
  return answers.some(({status}) => status === 'rejected') ? undefined : false
}
