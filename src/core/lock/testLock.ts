import {newStorage} from '@/core/foundation/storage/testStorage'
import {startWallet} from '@/core/keyring/testWallet'
import type {KeyringState} from '@/core/keyring/vault/KeyringState'
import {FailedUnlockLimit} from './password/FailedUnlockLimit'
import {makeApisLock} from './password/makeApisLock'

export const BUILT_IN = 'the built-in password'

/** The lock of a wallet as one process has it. `told` is what connected pages and the "lock" listeners heard. */
export function startLock(stored: Partial<KeyringState> = {}, storage = newStorage()) {
  const {service: keyringService, writes} = startWallet(stored)
  const told: unknown[] = []
  const lock = makeApisLock({
    keyringService,
    preferenceService: {initCurrentAccount: async () => {}},
    sessionService: {broadcastEvent: (event, data) => void told.push(data === undefined ? event : [event, data])},
    failedUnlockLimit: new FailedUnlockLimit(storage),
    builtInPassword: BUILT_IN,
  })
  return {lock, keyringService, storage, told, writes}
}
