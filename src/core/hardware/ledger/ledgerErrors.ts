import {messageOf} from '@/core/foundation/errors'
import {type TextKey, t} from '@/i18n'

export const LEDGER_ERROR_CODES = {
  OFF_OR_LOCKED: 'off_or_locked',
  NO_ETH_APP: 'no_eth_app',
  UNKNOWN: 'unknown',
  DISCONNECTED: 'disconnected',
  LOCKED_OR_NO_ETH_APP: 'locked_or_no_eth_app',
  FIRMWARE_OR_APP_UPDATE_REQUIRED: 'firmware_or_app_update_required',
} as const

type LedgerErrorCode = (typeof LEDGER_ERROR_CODES)[keyof typeof LEDGER_ERROR_CODES]

/** An address or a hash may begin with the digits of a status word. */
const LONG_HEX = /0x[0-9a-f]{5,}/gi

function hasAny(text: string, parts: readonly string[]): boolean {
  const said = text.replace(LONG_HEX, '')
  return parts.some(part => said.includes(part))
}

/** The transport ends a message with the device's status word. The first line that matches counts. */
const CODES: readonly {code: LedgerErrorCode; inMessage?: string[]; inName?: string[]}[] = [
  {code: 'firmware_or_app_update_required', inMessage: ['0x6b00', '0x6e00']},
  {code: 'locked_or_no_eth_app', inMessage: ['0x650f', '0x5515']},
  {code: 'no_eth_app', inMessage: ['0x6511']},
  {code: 'off_or_locked', inMessage: ['0x6b0c', 'busy'], inName: ['BleError']},
  {code: 'disconnected', inName: ['Disconnected']},
]

export function ledgerErrorHandler(error: unknown): LedgerErrorCode {
  if (!(error instanceof Error) || !error.message) return LEDGER_ERROR_CODES.UNKNOWN
  const {message, name} = error
  const match = CODES.find(({inMessage = [], inName = []}) => hasAny(message, inMessage) || hasAny(name, inName))
  return match?.code ?? LEDGER_ERROR_CODES.UNKNOWN
}

/** What to tell a person when the device could not be read. `otherwise` is for a failure of no known kind. */
export function describeLedgerFailure(error: unknown, otherwise = t('page.newAddress.ledger.error.unknown')): string {
  const isUnknown = ledgerErrorHandler(error) === LEDGER_ERROR_CODES.UNKNOWN
  return hintForLedgerFailure(String(error)) ?? (isUnknown ? otherwise : messageOf(error))
}

/** The first line that matches counts. */
const HINTS: readonly [signs: string[], hint: TextKey, ofMessage?: TextKey][] = [
  [['0x650f', '0x6511'], 'page.newAddress.ledger.error.lockedOrNoEthApp'],
  [['0x5515', '0x6b0c'], 'page.signFooterBar.ledger.unlockAlert'],
  [['0x6e00', '0x6b00'], 'page.signFooterBar.ledger.updateFirmwareAlert'],
  [['PleaseEnableContractData', '0x6a80'], 'page.signFooterBar.ledger.blindSigningAlert'],
  [['0x6985'], 'page.signFooterBar.ledger.txRejectedByLedger', 'page.signFooterBar.message.rejectedByLedger'],
  [['BluetoothRequired'], 'bluetooth.powered_off_alert.message'],
  [['DisconnectedDevice', 'CantOpenDevice', 'BleError'], 'page.signFooterBar.ledger.connectionLost'],
]

/** What a person can do on the device about a failure with this text. Nothing when that would not help. */
export function hintForLedgerFailure(text: string, isOfMessage = false): string | undefined {
  const [, hint, ofMessage] = HINTS.find(([signs]) => hasAny(text, signs)) ?? []
  return hint && t((isOfMessage && ofMessage) || hint)
}
