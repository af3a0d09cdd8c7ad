import type {KeyringAccount} from '@/core/accounts/Account'
import type {OneKeyDevice} from '@/platform/onekey/OneKeySdk'
import type {Purchase} from '@/platform/purchases'
import type {Chain} from '../chains/Chain'

/** With `maybeSentHash` the transaction may be out all the same: the screen must not call it failed, or offer a retry. */
export type SignOutcome = {success: true; data: unknown} | {success: false; errorMsg: string; maybeSentHash?: string}

/** What the service has said to a purchase, if the store has its money already. */
export type PurchaseUpdate =
  {data: Purchase; status: 'unpaid' | 'credited'} | {data: Purchase; status: 'failed'; error: unknown}

/**
 * What the listeners of each event get, by the value of its name and in alphabetical order. An event without a line
 * can be neither sent nor heard. An `approvalId` names the waiting screen that the news is for.
 */
export interface BusEvents {
  AUTO_LOGIN_GAS_ACCOUNT: [nothing: null]
  BIOMETRICS_LOST: []
  broadcastToUI: [message: {method: 'RELOAD_TX'; params: BusEvents['RELOAD_TX'][0]}]
  COMMON_HARDWARE_REJECTED: [message: string, approvalId?: string]
  EVENT_ACTIVE_WINDOW: [windowId: string | null]
  EVENT_MINI_APPROVAL_START_SIGN: [nothing: Record<string, never>]
  EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY: [isGasAccountChosen: boolean]
  EVENT_ROUTE_CHANGE: [change: {currentRouteName?: string; previousRouteName?: string}]
  EVENT_SWITCH_ACCOUNT: [account: KeyringAccount | null]
  EVENT_UPDATE_CHAIN_LIST: [lists: {mainnetList?: Chain[]; testnetList?: Chain[]}]
  ONEKEY_CLOSE_UI_WINDOW: []
  ONEKEY_CONNECT: [device: OneKeyDevice]
  ONEKEY_DISCONNECT: [device: OneKeyDevice]
  ONEKEY_REQUEST_PASSPHRASE: [connectId?: string]
  ONEKEY_REQUEST_PIN: [connectId?: string]
  PURCHASE_UPDATED: [update: PurchaseUpdate]
  RELOAD_TX: [changed: {addressList: string[]}]
  SIGN_FINISHED: [outcome: SignOutcome, approvalId?: string]
  TX_COMPLETED: [transaction: {address: string; hash: string}]
  TX_SUBMITTING: [transaction: {signingTxId: string}]
}
