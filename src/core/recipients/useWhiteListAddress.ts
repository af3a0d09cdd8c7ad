import {useQueries} from '@tanstack/react-query'
import type {Account} from '@/core/accounts/Account'
import {filterMyAccounts, findAccountByPriority} from '@/core/accounts/accountUtils'
import {getAliasName} from '@/core/accounts/contacts/apiContact'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {ellipsisAddress, isSameAddress} from '@/core/foundation/format/address'
import {partition} from '@/core/foundation/lists'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {reportError} from '@/platform/crashReports'
import {useWhitelist} from './useWhitelist'

export interface Recipient {
  inWhitelist: boolean
  /** The wallet can sign for the address by itself: it is neither only watched nor a Safe. */
  isMyImported: boolean
  isImported: boolean
  /** An address outside the wallet comes as a watched one. */
  account: Account
}

/** The whitelist as rows, and what the wallet knows of any recipient. */
export function useWhiteListAddress(skipsBalances = false) {
  const {whitelist, isAddrOnWhitelist} = useWhitelist()
  const {accounts} = useAccounts({disableAutoFetch: true})
  const accountsOf = (address: string) => accounts.filter(account => isSameAddress(account.address, address))

  const [inWallet, strangers] = partition(whitelist, address => accountsOf(address).length > 0)
  const balances = useQueries({
    queries: strangers.map(address => ({
      queryKey: ['recipientBalance', address],
      queryFn: () => readBalance(address),
      enabled: !skipsBalances,
    })),
  })
  const ownRows = inWallet.flatMap(address => findAccountByPriority(accountsOf(address)) ?? []).map(rowOf)
  // Sorted before the balances of strangers are in, so that no row moves under the finger.
  const list = [...strangers.map(watchRow), ...ownRows]
    .sort((one, other) => (other.balance ?? 0) - (one.balance ?? 0))
    .map(row => ({...row, balance: balances[strangers.indexOf(row.address)]?.data ?? row.balance}))

  function findAccountWithoutBalance(address: string, brandName?: string): Recipient {
    const held = accountsOf(address)
    const account = brandName ? held.find(each => each.brandName === brandName) : findAccountByPriority(held)
    return {
      inWhitelist: isAddrOnWhitelist(address),
      isMyImported: filterMyAccounts(held).length > 0,
      isImported: held.length > 0,
      account: account ?? watchRow(address),
    }
  }

  /** A stranger's balance is absent when it cannot be read. */
  async function findAccount(address: string, brandName?: string, skipsBalance = false): Promise<Recipient> {
    const found = findAccountWithoutBalance(address, brandName)
    if (found.isImported || skipsBalance) return found
    const balance = await readBalance(address).catch(error => void reportError(error))
    return {...found, account: {...found.account, balance}}
  }

  return {list, findAccount, findAccountWithoutBalance}
}

/** A balance that is not known stays absent. */
function rowOf({address, aliasName, balance, brandName}: Account) {
  return {address, aliasName: aliasName || ellipsisAddress(address), balance, type: brandName, brandName}
}

function watchRow(address: string) {
  const {WATCH} = KEYRING_CLASS
  return rowOf({address, aliasName: getAliasName(address), type: WATCH, brandName: WATCH})
}

async function readBalance(address: string): Promise<number> {
  return (await apiBalance.getAddressBalance(address)).total_usd_value
}
