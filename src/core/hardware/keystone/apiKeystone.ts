import {keyringService} from '@/core/container'
import {getDeviceKeyring} from '../getDeviceKeyring'
import {importFromDevice, importUnlessKnown} from '../importFromDevice'
import {KeystoneKeyring} from './KeystoneKeyring'

const keystone = () => getDeviceKeyring(KeystoneKeyring)

const importAddress = async (index: number) => importFromDevice(await keystone(), index)

/** For a keyring whose addresses have been removed. */
async function forgetDevice() {
  const keyring = await keystone()
  keyring.forgetDevice()
  await keyringService.persistAllKeyrings()
}

/** What screens do with a Keystone. Scanned records are the hex text of their CBOR bytes. Indexes count from 0. */
export const apiKeystone = {
  importAddress,
  forgetDevice,
  submitQRHardwareCryptoHDKey: async (cborHex: string) => (await keystone()).submitCryptoHDKey(cborHex),
  submitQRHardwareCryptoAccount: async (cborHex: string) => (await keystone()).submitCryptoAccount(cborHex),
  /** False when the signature answers another request than the one that waits. */
  submitQRHardwareSignature: async (cborHex: string) => (await keystone()).submitSignature(cborHex),
  /** Gives nothing when the wallet has the address already. */
  importFirstAddress: ({retryCount = 1} = {}) => importUnlessKnown(() => importAddress(0), retryCount),
  isReady: async () => (await keystone()).isReady(),
  getHDPathType: async () => (await keystone()).getCurrentUsedHDPathType(),
  getMaxAccountLimit: async () => (await keystone()).getMaxAccountLimit(),
  getAddresses: async (from: number, to: number) => (await keystone()).getAddresses(from, to),
  getCurrentAccounts: async () => (await keystone()).getAccounts(),
}
