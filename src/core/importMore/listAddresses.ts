import {sleep} from '@/core/foundation/sleep'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import type {AddressSource} from './AddressSource'
import {type HDImportSetting, MAX_ACCOUNT_COUNT} from './importSetting'

interface Listing {
  setting: HDImportSetting
  /** Nothing is reported once it is aborted. */
  signal: AbortSignal
  /** Gets all rows so far, after each batch. */
  onRows: (rows: readonly IndexedAddress[]) => void
}

/** Lists one window of addresses, batch by batch. */
export async function listAddresses(source: AddressSource, {setting, signal, onRows}: Listing): Promise<void> {
  const {startNumber, hdPath} = setting
  const end = startNumber - 1 + ((await source.getLimit?.()) ?? MAX_ACCOUNT_COUNT)
  let rows: readonly IndexedAddress[] = []
  for (let from = startNumber - 1; from < end && !signal.aborted; from += source.batchSize) {
    const addresses = await source.getAddresses(from, Math.min(from + source.batchSize, end), hdPath)
    // Deriving keeps the thread busy: presses get their turn here.
    await sleep(1)
    rows = [...rows, ...addresses]
    if (!signal.aborted) onRows(rows)
  }
}
