import {atom, getDefaultStore, useAtom} from 'jotai'
import {keyringService} from '@/core/container'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {reportError} from '@/platform/crashReports'
import {sortAccountsByBalance} from '../accountUtils'
import {type DisplayAccount, getAllAccountsToDisplay} from '../apisAccount'

const loadAccounts = oneAtATime(getAllAccountsToDisplay)

const listAtom = atom<DisplayAccount[]>([])

/** Writing to it loads the list anew; after a failure it keeps what it had. */
const accountsToDisplayAtom = atom(
  get => get(listAtom),
  async (_get, set) => {
    try {
      set(listAtom, sortAccountsByBalance(await loadAccounts()))
    } catch (error) {
      reportError(error)
    }
  },
)

// Each entry leads to its keyring and the keys in it, so none may outlast the lock.
keyringService.on('lock', () => void getDefaultStore().set(accountsToDisplayAtom))

/** Every account with the keyring that holds it, richest first. */
export function useAccountsToDisplay() {
  const [accountsList, fetchAllAccountsToDisplay] = useAtom(accountsToDisplayAtom)
  return {accountsList, fetchAllAccountsToDisplay}
}
