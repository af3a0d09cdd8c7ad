import type {Account} from '@/core/accounts/Account'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import type {HeldSecret} from '@/core/keyring/secretHolder'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import type {HDImportSetting} from './importSetting'

/** Names the keyring whose further addresses are offered. It may hold a seed phrase, so it is nothing for a route. */
export interface ImportMoreParams extends HeldSecret {
  type: string
  brand?: string
  keyringId?: number
  /** Its picture and name head the sheet. */
  account?: Account
}

/** A keyring that has more addresses to give. */
export interface AddressSource {
  /** What its addresses are in the wallet. */
  type: string
  brandName: string
  /** So many addresses are asked for, and shown, at once. */
  batchSize: number
  /** For a keyring that offers only so many addresses. */
  getLimit?(): Promise<number | undefined>
  /** The setting that the list opens with. */
  getFirstSetting(): Promise<HDImportSetting>
  /** Those that the wallet has already. */
  getCurrentAccounts(): Promise<string[]>
  /** Positions count from 0, and `to` is left out. A device has been told the path with the setting. */
  getAddresses(from: number, to: number, hdPath: LedgerHDPathType): Promise<IndexedAddress[]>
  /** Of one path. Gives those that are stored: once the visit has ended, no further one is. */
  importAddresses(
    selection: readonly IndexedAddress[],
    hdPath: LedgerHDPathType,
    visit?: AbortSignal,
  ): Promise<string[]>
  /** What a person is told when the addresses could not be listed. */
  describeFailure(error: unknown): string
}
