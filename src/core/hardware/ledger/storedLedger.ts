import {getAddress} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'
import {HD_PATH_TEMPLATES, isHDPathType, type LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {pathForIndex} from '../keyring/devicePaths'

/** A detail from the older stored form has its path only. */
export interface LedgerAccountDetail {
  hdPath: string
  /** The same key means the same seed and the same kind of path. */
  hdPathBasePublicKey?: string
  hdPathType?: LedgerHDPathType
  /** Bluetooth id of the device that it was imported from. */
  deviceId?: string
}

export interface StoredLedger {
  /** The base path under which addresses are listed and imported. */
  hdPath: string
  accounts: string[]
  accountDetails: Record<string, LedgerAccountDetail>
  /** Belongs to the browser extension, and is kept as it came. */
  hasHIDPermission: unknown
  /** The kind of path last chosen for each device, by its public key at the Legacy base path. */
  usedHDPathTypeList: Record<string, LedgerHDPathType>
}

/** Reads a vault's entry of this or the older form. An address without a path is dropped: nothing can sign for it. */
export function readStoredLedger(data: unknown): StoredLedger {
  if (!isRecord(data)) throw malformed()
  const hdPath = data.hdPath ?? HD_PATH_TEMPLATES.Legacy
  const accounts = data.accounts ?? []
  if (typeof hdPath !== 'string' || !Array.isArray(accounts)) throw malformed()

  const details = data.accountDetails
    ? entriesOf(data.accountDetails, isDetail)
    : entriesOf(data.accountIndexes, isNumber).map(
        ([address, index]) => [address, {hdPath: pathForIndex(hdPath, index)}] as const,
      )
  const accountDetails = Object.fromEntries(details.map(([address, detail]) => [getAddress(address), detail]))
  return {
    hdPath,
    accounts: accounts.filter(address => getAddress(address) in accountDetails).map(address => address.toLowerCase()),
    accountDetails,
    hasHIDPermission: data.hasHIDPermission ?? null,
    usedHDPathTypeList: Object.fromEntries(entriesOf(data.usedHDPathTypeList, isHDPathType)),
  }
}

function entriesOf<Value>(record: unknown, isValue: (value: unknown) => value is Value): [string, Value][] {
  if (record == null) return []
  if (!isRecord(record)) throw malformed()
  return Object.entries(record).map(([key, value]) => {
    if (!isValue(value)) throw malformed()
    return [key, value]
  })
}

const isNumber = (value: unknown) => typeof value === 'number'

function isDetail(value: unknown): value is LedgerAccountDetail {
  return isRecord(value) && typeof value.hdPath === 'string'
}

function malformed(): Error {
  return new Error('The data of the Ledger keyring is malformed')
}
