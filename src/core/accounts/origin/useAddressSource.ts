import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {getMnemonicKeyringIfNeedPassphrase} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE, type KeyringType} from '@/core/keyring/keyringTypes'
import type {TextKey} from '@/i18n'
import type {KeyringAccount} from '../Account'
import {WALLET_INFO} from '../walletInfo'

/** A text of its own, or the name of what the account was imported by. Without either, it goes by its wallet's app. */
type Source = {key: TextKey} | {importedBy: string} | null

const SOURCES: Readonly<Record<string, Source>> = {
  [KEYRING_TYPE.HdKeyring]: {key: 'constant.KEYRING_TYPE_TEXT.HdKeyring'},
  [KEYRING_TYPE.SimpleKeyring]: {key: 'constant.KEYRING_TYPE_TEXT.SimpleKeyring'},
  [KEYRING_TYPE.WatchAddressKeyring]: {key: 'constant.KEYRING_TYPE_TEXT.WatchAddressKeyring'},
  [KEYRING_TYPE.LedgerKeyring]: {importedBy: 'Ledger'},
  [KEYRING_TYPE.OneKeyKeyring]: {importedBy: 'Onekey'},
  [KEYRING_TYPE.GnosisKeyring]: {importedBy: 'Safe'},
  [KEYRING_TYPE.KeystoneKeyring]: {importedBy: 'QRCode Base'},
  [KEYRING_TYPE.WalletConnectKeyring]: null,
} satisfies Record<KeyringType, Source>

/** How an account came into the wallet, in words. Empty while that is not known. */
export function useAddressSource({type, brandName, byImport = false, address}: KeyringAccount): string {
  const {t} = useTranslation()
  const isImportedPhrase = byImport && type === KEYRING_TYPE.HdKeyring
  const {data: needsPassphrase} = useQuery({
    queryKey: ['needsPassphrase', address],
    queryFn: () => getMnemonicKeyringIfNeedPassphrase('address', address),
    enabled: isImportedPhrase,
  })

  if (isImportedPhrase) {
    if (needsPassphrase === undefined) return ''
    return t(needsPassphrase ? 'constant.IMPORTED_HD_KEYRING_NEED_PASSPHRASE' : 'constant.IMPORTED_HD_KEYRING')
  }
  const source = SOURCES[type]
  if (source) return 'key' in source ? t(source.key) : t('constant.IMPORTED_BY', {name: source.importedBy})
  return Object.values(WALLET_INFO).find(({brand}) => brand === brandName)?.name ?? ''
}
