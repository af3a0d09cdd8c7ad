import type {PrimitiveAtom} from 'jotai'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'

/** All that the wallet's screens need to know of one kind of hardware wallet. */
export interface DeviceKind {
  /** Of its keyring. */
  type: string
  /** What its accounts carry. */
  brandName: string
  /** What people read. */
  name: string
  /** Names its picture. */
  hdType: 'ledger' | 'onekey' | 'keystone'
  connectSheet: 'CONNECT_LEDGER' | 'CONNECT_ONEKEY' | 'CONNECT_KEYSTONE'
  settingSheet: 'SETTING_LEDGER' | 'SETTING_ONEKEY' | 'SETTING_KEYSTONE'
  addresses: DeviceAddresses
  /** Absent for a device that needs no connection to sign. */
  link?: DeviceLink
  /** What a person can do on the device about a failed signing. With such a hint the same request is offered again. */
  hintFor?(failureText: string, isOfMessage?: boolean): string | undefined
  /** Any failure may be tried again, unless the transaction may be out already. */
  alwaysOffersRetry?: boolean
}

/** The addresses of the device in use. Indexes count from 0. */
interface DeviceAddresses {
  /** True when they can be listed without the connect sheet. */
  isReady?(): Promise<boolean>
  /** The kind of path under which they are listed. */
  getHDPathType(): Promise<LedgerHDPathType>
  /** For a device that offers only so many. */
  getMaxAccountLimit?(): Promise<number | undefined>
  /** `to` is left out. */
  getAddresses(from: number, to: number): Promise<IndexedAddress[]>
  /** Those that the wallet has already. */
  getCurrentAccounts(): Promise<string[]>
  /** Gives the address. */
  importAddress(index: number): Promise<string>
}

export type ConnectionStatus = 'CONNECTED' | 'DISCONNECTED'

/** The connection that a device needs before it can sign. */
interface DeviceLink {
  /** One for all addresses of the kind. */
  statusAtom: PrimitiveAtom<ConnectionStatus>
  /** Makes the address's device the one in use, and tells whether it answers. */
  isConnected(address: string): Promise<[isConnected: boolean, deviceId?: string]>
  /** Connects the device that the person has picked for the address. Its failure is fit to be shown. */
  connect(address: string, deviceId: string): Promise<void>
}
