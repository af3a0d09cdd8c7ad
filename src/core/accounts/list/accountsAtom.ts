import {atom} from 'jotai'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import type {KeyringAccount} from '../Account'
import {fetchAllAccounts} from './fetchAllAccounts'
import {loadedListAtom} from './loadedListAtom'
import {withBalances} from './withBalances'

const listAtom = loadedListAtom(fetchAllAccounts)

/** The wallet's accounts. */
export const accountsAtom = atom(
  get => {
    const {list, status} = get(listAtom)
    // A locked wallet lists no accounts, and its unlock screen does not wait until the balances are read.
    return {list: list.length ? withBalances(list, get(balancesAtom)) : [], status}
  },
  (_get, set) => set(listAtom),
)
accountsAtom.onMount = load => void load()

/** The account that the wallet acts for, as last switched. */
export const currentAccountAtom = atom<KeyringAccount | null>(null)
