import {getDefaultStore, useAtom, useAtomValue} from 'jotai'
import {keyringService} from '@/core/container'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {sortAccountsByBalance} from '../accountUtils'
import {getAllAccountsToDisplay} from '../apisAccount'
import {loadedListAtom} from './loadedListAtom'
import {withBalances} from './withBalances'

const accountsToDisplayAtom = loadedListAtom(getAllAccountsToDisplay)

// Each entry leads to its keyring and the keys in it, so none may outlast the lock.
keyringService.on('lock', () => void getDefaultStore().set(accountsToDisplayAtom))

/** Every account with the keyring that holds it, richest first. */
export function useAccountsToDisplay() {
  const [{list, status}, fetchAllAccountsToDisplay] = useAtom(accountsToDisplayAtom)
  const accountsList = sortAccountsByBalance(withBalances(list, useAtomValue(balancesAtom)))
  return {accountsList, status, fetchAllAccountsToDisplay}
}
