import {keyringService, preferenceService} from '@/core/container'
import {type DeviceKeyring, isAlreadyImported} from './keyring/DeviceKeyring'

/** Stores the device's address with an index from 0, and gives it. */
export async function importFromDevice(keyring: DeviceKeyring, index: number): Promise<string> {
  keyring.setAccountToUnlock(index)
  await keyringService.addNewAccount(keyring)
  const address = keyring.accounts.at(-1)
  if (!address) throw new Error('background.error.device.noAddress')
  await preferenceService.initCurrentAccount()
  return address
}

/**
 * Tries an import up to `attempts` times, and none after the visit has ended. Gives nothing when the wallet has the
 * address already.
 */
export async function importUnlessKnown(
  attempt: () => Promise<string>,
  attempts = 1,
  visit?: AbortSignal,
): Promise<string | undefined> {
  if (visit?.aborted) return undefined
  try {
    return await attempt()
  } catch (error) {
    if (isAlreadyImported(error)) return undefined
    if (attempts <= 1) throw error
    return importUnlessKnown(attempt, attempts - 1, visit)
  }
}
