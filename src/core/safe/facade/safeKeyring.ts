/*
 * Looks up the Safe keyring: `findSafeKeyring` leaves its absence to the caller, `safeKeyring`
 * builds on it and throws instead.
 */
import {keyringService} from '@/core/container'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {GnosisKeyring} from '@/core/keyring/kinds/GnosisKeyring'
import {t} from '@/i18n'

/** Nothing while the wallet holds no Safe, or is locked. */
export function findSafeKeyring(): GnosisKeyring | undefined {
  const keyring = keyringService.getKeyringByType(KEYRING_TYPE.GnosisKeyring)
  // The class check narrows the type and turns any other result into undefined.
  return keyring instanceof GnosisKeyring ? keyring : undefined
}

export function safeKeyring(): GnosisKeyring {
  const keyring = findSafeKeyring()
  if (!keyring) throw new Error(t('background.error.notFoundGnosisKeyring'))
  return keyring
}
