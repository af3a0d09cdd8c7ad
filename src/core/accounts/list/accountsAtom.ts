import {atom} from 'jotai'
import type {KeyringAccount} from '../Account'
import {fetchAllAccounts} from './fetchAllAccounts'
import {loadedListAtom} from './loadedListAtom'

/** The wallet's accounts. */
export const accountsAtom = loadedListAtom(fetchAllAccounts)
accountsAtom.onMount = load => void load()

/** The account that the wallet acts for, as last switched. */
export const currentAccountAtom = atom<KeyringAccount | null>(null)
