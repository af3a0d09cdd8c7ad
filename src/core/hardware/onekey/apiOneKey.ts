import {atom, getDefaultStore} from 'jotai'
import {keyringService} from '@/core/container'
import {sleep} from '@/core/foundation/sleep'
import type {OneKeyDevice, SdkResult} from '@/platform/onekey/OneKeySdk'
import {getDeviceKeyring} from '../getDeviceKeyring'
import {importFromDevice, importUnlessKnown} from '../importFromDevice'
import {OneKeyKeyring} from './OneKeyKeyring'
import {oneKeyBridge} from './oneKeyBridge'
import {describeOneKeyFailure} from './oneKeyErrors'

const SEARCH_REPEATS = 10
const SEARCH_PAUSE_MS = 1000

/** What the last search found, with the devices that have come and gone since. */
export const oneKeyDevices = atom<readonly OneKeyDevice[]>([])

export const initOneKeyKeyring = () => getDeviceKeyring(OneKeyKeyring)

/** A search that fails is repeated, unless the signal is aborted. One that finds nothing has not failed. */
async function searchDevices(signal?: AbortSignal, repeats = SEARCH_REPEATS): Promise<SdkResult<OneKeyDevice[]>> {
  const result = await (await oneKeyBridge.init()).searchDevices()
  if (result.success) getDefaultStore().set(oneKeyDevices, result.payload)
  if (result.success || !repeats) return result
  await sleep(SEARCH_PAUSE_MS, signal)
  return signal?.aborted ? result : searchDevices(signal, repeats - 1)
}

async function isConnected(address: string): Promise<[boolean, string?]> {
  const connectId = (await initOneKeyKeyring()).getAccountInfo(address)?.connectId
  if (!connectId) return [false]
  const result = await searchDevices(undefined, 0)
  return [result.success && result.payload.some(device => device.connectId === connectId), connectId]
}

async function fixConnectId(address: string, connectId: string) {
  const keyring = await initOneKeyKeyring()
  await keyring.fixConnectId(address, connectId).catch(cause => {
    throw new Error(describeOneKeyFailure(cause), {cause})
  })
  await keyringService.persistAllKeyrings()
}

const importAddress = async (index: number) => importFromDevice(await initOneKeyKeyring(), index)

/** What screens do with a OneKey, apart from signing. Indexes count from 0. */
export const apiOneKey = {
  searchDevices,
  isConnected,
  fixConnectId,
  importAddress,
  /** Gives nothing when the wallet has the address already. */
  importFirstAddress: ({retryCount = 1} = {}) => importUnlessKnown(() => importAddress(0), retryCount),
  setDeviceConnectId: async (connectId: string) => (await initOneKeyKeyring()).setDeviceConnectId(connectId),
  unlockDevice: async () => void (await (await initOneKeyKeyring()).unlock()),
  getAddresses: async (from: number, to: number) => (await initOneKeyKeyring()).getAddresses(from, to),
  getCurrentAccounts: async () => (await initOneKeyKeyring()).getAccounts(),
  getHDPathType: async () => 'BIP44' as const,
  /** Makes no keyring: a device may also go away while the wallet is locked. */
  cleanUp() {
    const keyring = keyringService.getKeyringByType(OneKeyKeyring.type)
    if (keyring instanceof OneKeyKeyring) keyring.cleanUp()
  },
}
