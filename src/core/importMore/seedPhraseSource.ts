/*
 * Serves the addresses of a seed phrase that the wallet holds to whoever lists or imports them.
 * The keyring is looked up at the first question and then kept, while an import passes the phrase,
 * passphrase and path template to the mnemonic API instead.
 */
import {activeAndPersistAccountsByMnemonics, getKeyringByMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import type {HeldSecret} from '@/core/keyring/secretHolder'
import {HD_PATH_TEMPLATES, hdPathTypeOf} from '@/core/keyring/seed/hdPaths'
import {t} from '@/i18n'
import type {AddressSource} from './AddressSource'

/** The further addresses of one of the wallet's seed phrases. */
export function seedPhraseSource({mnemonics = '', passphrase = ''}: HeldSecret, batchSize = 10): AddressSource {
  let found: HdKeyring | undefined

  async function getKeyring(): Promise<HdKeyring> {
    // A lookup that finds nothing leaves `found` unset, so the next call searches again.
    found ??= await getKeyringByMnemonic(mnemonics, passphrase)
    if (!found) throw new Error(t('background.error.notFoundKeyringByAddress'))
    return found
  }

  return {
    type: KEYRING_TYPE.HdKeyring,
    brandName: KEYRING_TYPE.HdKeyring,
    batchSize,
    getFirstSetting: async () => ({hdPath: hdPathTypeOf((await getKeyring()).hdPath), startNumber: 1}),
    getCurrentAccounts: async () => (await getKeyring()).getAccounts(),
    // With the default batch, a list from start number 1 asks for 0 to 10, then 10 to 20.
    getAddresses: async (from, to, hdPath) => (await getKeyring()).getAddresses(from, to, HD_PATH_TEMPLATES[hdPath]),
    async importAddresses(selection, hdPath) {
      const path = HD_PATH_TEMPLATES[hdPath]
      await activeAndPersistAccountsByMnemonics(mnemonics, passphrase, [...selection], true, path)
      return selection.map(({address}) => address)
    },
    describeFailure: () => t('global.unknownError'),
  }
}
