import {messageOf} from '@/core/foundation/errors'
import {isSameAddress} from '@/core/foundation/format/address'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {importUnlessKnown} from '@/core/hardware/importFromDevice'
import {describeLedgerFailure} from '@/core/hardware/ledger/ledgerErrors'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import {t} from '@/i18n'
import type {AddressSource} from './AddressSource'

/** The further addresses of the hardware wallet in use. */
export function deviceSource({type, brandName, addresses, hintFor}: DeviceKind): AddressSource {
  /** An address is imported by its index, where another device, or the same after a reset, has another one. */
  async function importAddress({address, index}: IndexedAddress) {
    const [present] = await addresses.getAddresses(index - 1, index)
    if (!isSameAddress(present?.address, address)) throw new Error(t('page.newAddress.hd.deviceChanged'))
    // An earlier import may have got this far before the device went away.
    await importUnlessKnown(() => addresses.importAddress(index - 1))
  }

  return {
    type,
    brandName,
    batchSize: 1,
    getLimit: addresses.getMaxAccountLimit,
    getFirstSetting: async () => ({hdPath: await addresses.getHDPathType(), startNumber: 1}),
    getCurrentAccounts: addresses.getCurrentAccounts,
    getAddresses: addresses.getAddresses,
    async importAddresses(selection, _, visit) {
      const imported: string[] = []
      for (const entry of selection) {
        if (visit?.aborted) break
        await importAddress(entry)
        imported.push(entry.address)
      }
      return imported
    },
    describeFailure: error => hintFor?.(messageOf(error)) ?? describeLedgerFailure(error),
  }
}
