import {isRecord} from '@/core/foundation/isRecord'
import {chunk} from '@/core/foundation/lists'
import {HD_PATH_TEMPLATES} from '@/core/keyring/seed/hdPaths'
import {pathForIndex} from '../keyring/devicePaths'
import {addressBelow, addressOfKey, type ExtendedKey} from '../keyring/extendedKey'
import {PATH, URRecord, unreadable} from './URRecord'

/** What a Keystone's sync code tells. A request names the `fingerprint`, by which the device knows its own seed. */
export type SyncedDevice = {fingerprint: number} & (
  | ({hdPathType: 'BIP44' | 'Legacy'} & ExtendedKey)
  | {hdPathType: 'LedgerLive'; addresses: string[]}
)

const HD_KEY = {publicKey: 3, chainCode: 4, origin: 6, children: 7}
const ACCOUNT = {fingerprint: 1, keys: 2}

const ACCOUNT_PATH = "44'/60'/0'"
/** By the steps that lead from that account's key to its addresses. */
const PATH_TYPES = new Map<string, 'BIP44' | 'Legacy'>([
  ['0/*', 'BIP44'],
  ['*', 'Legacy'],
])

/** Reads a "crypto-hdkey" record. Fails for the key of another coin. */
export async function readCryptoHDKey(cborHex: string): Promise<SyncedDevice> {
  const key = await URRecord.decode(cborHex)
  const origin = key.record(HD_KEY.origin)
  const hdPathType = PATH_TYPES.get(key.has(HD_KEY.children) ? pathOf(key.record(HD_KEY.children)) : '0/*')
  if (pathOf(origin) !== ACCOUNT_PATH || !hdPathType) throw unreadable()
  const extended = {publicKey: key.hex(HD_KEY.publicKey), chainCode: key.hex(HD_KEY.chainCode)}
  const device = {fingerprint: origin.number(PATH.fingerprint), hdPathType, ...extended}
  // Fails now, not at the import, for bytes that are no key.
  addressAt(device, 0)
  return device
}

/** Reads a "crypto-account" record: the keys of the first addresses of Ledger Live, in their order. */
export async function readCryptoAccount(cborHex: string): Promise<SyncedDevice> {
  const account = await URRecord.decode(cborHex)
  const addresses = account.list(ACCOUNT.keys).map((entry, index) => {
    const key = new URRecord(entry)
    const path = `m/${pathOf(key.record(HD_KEY.origin))}`
    if (path !== pathForIndex(HD_PATH_TEMPLATES.LedgerLive, index)) throw unreadable()
    return addressOfKey(key.hex(HD_KEY.publicKey))
  })
  if (!addresses.length) throw unreadable()
  return {fingerprint: account.number(ACCOUNT.fingerprint), hdPathType: 'LedgerLive', addresses}
}

/** The index counts from 0. Nothing beyond the addresses that the device has listed. */
export function addressAt(device: SyncedDevice, index: number): string | undefined {
  if (device.hdPathType === 'LedgerLive') return device.addresses[index]
  return addressBelow(device, device.hdPathType === 'BIP44' ? [0, index] : [index])
}

export function isSyncedDevice(value: unknown): value is SyncedDevice {
  if (!isRecord(value) || typeof value.fingerprint !== 'number') return false
  const {hdPathType, addresses, publicKey, chainCode} = value
  if (hdPathType === 'LedgerLive') return Array.isArray(addresses)
  const hasKey = typeof publicKey === 'string' && typeof chainCode === 'string'
  return hasKey && (hdPathType === 'BIP44' || hdPathType === 'Legacy')
}

/** An empty list stands for any index. */
function pathOf(path: URRecord): string {
  const steps = chunk(path.list(PATH.steps), 2)
  return steps.map(([step, isHardened]) => `${Array.isArray(step) ? '*' : step}${isHardened ? "'" : ''}`).join('/')
}
