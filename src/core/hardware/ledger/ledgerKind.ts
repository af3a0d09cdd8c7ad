/*
 * Describes the Ledger brand as one DeviceKind value, which ties its names and sheets to the
 * address calls, the connection check and the failure hints.
 */
import {atom} from 'jotai'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {ConnectionStatus, DeviceKind} from '../DeviceKind'
import {apiLedger} from './apiLedger'
import {hintForLedgerFailure} from './ledgerErrors'

/**
 * Starts as connected, and is handed out through `link` below.
 */
const ledgerStatusAtom = atom<ConnectionStatus>('CONNECTED')

export const LEDGER: DeviceKind = {
  type: KEYRING_TYPE.LedgerKeyring,
  brandName: KEYRING_TYPE.LedgerKeyring,
  name: 'Ledger',
  hdType: 'ledger',
  connectSheet: 'CONNECT_LEDGER',
  settingSheet: 'SETTING_LEDGER',
  addresses: apiLedger,
  link: {statusAtom: ledgerStatusAtom, isConnected: apiLedger.isConnected, connect: apiLedger.connect},
  hintFor: hintForLedgerFailure,
}
