import {EventEmitter} from 'eventemitter3'
import type {KeyringAccount} from '@/core/accounts/Account'

/** Hears "srvEvent:" and the name of each event that was pushed to pages. */
export const globalSerivceEvents = new EventEmitter<`srvEvent:${string}`>()

/** Hears which account the app acts for from now on. */
export const appServiceEvents = new EventEmitter<{currentAccountChanged: (account: KeyringAccount) => void}>()
