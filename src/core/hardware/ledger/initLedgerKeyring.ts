/*
 * Gets the Ledger keyring through the same helper that serves OneKey.
 */
import {getDeviceKeyring} from '../getDeviceKeyring'
import {LedgerKeyring} from './LedgerKeyring'

export const initLedgerKeyring = () => getDeviceKeyring(LedgerKeyring)
