import {toError} from '@/core/foundation/errors'
import type {Keyring, KeyringClass, KeyringSerializedData} from '../Keyring'
import {displayForKeyring} from './typedAccounts'

/** A vault entry that stays as it is because no keyring could be made of it. */
export interface UnrestoredEntry {
  entry: KeyringSerializedData
  error: Error
}

interface RestoredKeyrings {
  keyrings: Keyring[]
  unrestored: UnrestoredEntry[]
}

export interface KeyringBuilder {
  classFor(type: string): KeyringClass | undefined
  create(keyringClass: KeyringClass): Keyring
}

export async function restoreKeyring(
  {type, data, addresses}: KeyringSerializedData,
  builder: KeyringBuilder,
): Promise<Keyring> {
  const keyringClass = builder.classFor(type)
  if (!keyringClass) throw new Error(`No keyring class for the type "${type}"`)
  const keyring = builder.create(keyringClass)
  await keyring.deserialize(data, addresses)
  // One that cannot be shown would keep all others out of sight.
  await displayForKeyring(keyring)
  return keyring
}

/** All at once, in the order of the entries. One that fails does not stop the others. */
export async function restoreKeyrings(
  entries: KeyringSerializedData[],
  builder: KeyringBuilder,
): Promise<RestoredKeyrings> {
  const results = await Promise.allSettled(entries.map(entry => restoreKeyring(entry, builder)))
  const restored: RestoredKeyrings = {keyrings: [], unrestored: []}
  entries.forEach((entry, index) => {
    const result = results[index]
    if (result?.status === 'fulfilled') restored.keyrings.push(result.value)
    else restored.unrestored.push({entry, error: toError(result?.reason)})
  })
  return restored
}
