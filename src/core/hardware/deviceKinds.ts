import type {DeviceKind} from './DeviceKind'
import {KEYSTONE} from './keystone/keystoneKind'
import {LEDGER} from './ledger/ledgerKind'
import {ONEKEY} from './onekey/oneKeyKind'

/** The hardware wallets that can be connected, in the order in which menus list them. */
export const DEVICE_KINDS: readonly DeviceKind[] = [LEDGER, KEYSTONE, ONEKEY]

/** Nothing for a keyring type that is no hardware wallet. */
export function findDeviceKind(type: string | undefined): DeviceKind | undefined {
  return DEVICE_KINDS.find(kind => kind.type === type)
}
