import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService} from '@/core/container'
import {strip0x} from '@/core/foundation/format/address'
import {apisLock} from '@/core/lock/apisLock'
import {t} from '@/i18n'
import {parsePrivateKey} from '../signing/keyPair'
import {_setCurrentAccountFromKeyring} from './apiKeyring'

/** Hex text without 0x; nothing for kinds of keyring that export no key. */
export async function getPrivateKey(
  password: string,
  account: Pick<KeyringAccount, 'address' | 'type'>,
): Promise<string | undefined> {
  await apisLock.throwErrorIfInvalidPwd(password)
  return exportPrivateKey(account)
}

/** For a caller that has made sure of the person itself. */
export async function exportPrivateKey({address, type}: Pick<KeyringAccount, 'address' | 'type'>) {
  const keyring = await keyringService.getKeyringForAccount(address, type)
  return keyring.exportAccount?.(address)
}

/** The key is stored once this has resolved, and its account is the current one. */
export async function importPrivateKey(text: string): Promise<[KeyringAccount]> {
  const keyring = await keyringService.importPrivateKey(cleanPrivateKey(text))
  return _setCurrentAccountFromKeyring(keyring, 0)
}

/** The digits of the key, or an error. A pasted key may come with a line break or blanks around it. */
export function cleanPrivateKey(text: string): string {
  const digits = strip0x(text.replace(/[\r\n]/g, '').trim())
  try {
    if (digits.length !== 64) throw new Error('A private key has 64 digits')
    parsePrivateKey(digits)
    return digits
  } catch {
    throw new Error(t('background.error.invalidPrivateKey'))
  }
}
