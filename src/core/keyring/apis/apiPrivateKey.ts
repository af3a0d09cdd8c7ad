import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService, preferenceService} from '@/core/container'
import {strip0x} from '@/core/foundation/format/address'
import {withoutInvisible} from '@/core/foundation/format/withoutInvisible'
import {t} from '@/i18n'
import {parsePrivateKey} from '../signing/keyPair'
import {accountAt} from './apiKeyring'

/** Hex text without 0x; nothing for kinds of keyring that export no key. The caller has asked for the password. */
export async function getPrivateKey({address, type}: Pick<KeyringAccount, 'address' | 'type'>) {
  const keyring = await keyringService.getKeyringForAccount(address, type)
  return keyring.exportAccount?.(address)
}

/** The key is stored once this has resolved. Its account becomes the current one where none is. */
export async function importPrivateKey(text: string): Promise<[KeyringAccount]> {
  const keyring = await keyringService.importPrivateKey(cleanPrivateKey(text))
  await preferenceService.initCurrentAccount()
  return [await accountAt(keyring, 0)]
}

/** The digits of the key, or an error. A pasted key may come with a line break, blanks around it or unseen marks. */
export function cleanPrivateKey(text: string): string {
  const digits = strip0x(
    withoutInvisible(text)
      .replace(/[\r\n]/g, '')
      .trim(),
  )
  try {
    if (digits.length !== 64) throw new Error('A private key has 64 digits')
    parsePrivateKey(digits)
    return digits
  } catch {
    throw new Error(t('background.error.invalidPrivateKey'))
  }
}
