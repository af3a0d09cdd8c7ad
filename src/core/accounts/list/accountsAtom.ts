import {atom} from 'jotai'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {reportError} from '@/platform/crashReports'
import type {KeyringAccount} from '../Account'
import {readAllAccounts, type ShownAccount} from './fetchAllAccounts'

const loadAccounts = oneAtATime(readAllAccounts)

const listAtom = atom<ShownAccount[]>([])

/** The wallet's accounts. Writing to it loads them anew; after a failure it keeps what it had. */
export const accountsAtom = atom(
  get => get(listAtom),
  async (_get, set) => {
    try {
      set(listAtom, await loadAccounts())
    } catch (error) {
      reportError(error)
    }
  },
)
accountsAtom.onMount = load => void load()

/** The account that the wallet acts for, as last switched. */
export const currentAccountAtom = atom<KeyringAccount | null>(null)
