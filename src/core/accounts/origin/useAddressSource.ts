import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {getMnemonicKeyringIfNeedPassphrase} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {TextKey} from '@/i18n'
import type {KeyringAccount} from '../Account'
import {WALLET_INFO} from '../walletInfo'

const TRANSLATED_SOURCES: Readonly<Record<string, TextKey>> = {
  [KEYRING_TYPE.HdKeyring]: 'constant.KEYRING_TYPE_TEXT.HdKeyring',
  [KEYRING_TYPE.SimpleKeyring]: 'constant.KEYRING_TYPE_TEXT.SimpleKeyring',
  [KEYRING_TYPE.WatchAddressKeyring]: 'constant.KEYRING_TYPE_TEXT.WatchAddressKeyring',
}

/** These read the same in every language. */
const KEYRING_TYPE_TEXT: Readonly<Record<string, string>> = {
  [KEYRING_TYPE.LedgerKeyring]: 'Imported by Ledger',
  [KEYRING_TYPE.OneKeyKeyring]: 'Imported by Onekey',
  [KEYRING_TYPE.GnosisKeyring]: 'Imported by Safe',
  [KEYRING_TYPE.KeystoneKeyring]: 'Imported by QRCode Base',
}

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
  const key = TRANSLATED_SOURCES[type]
  if (key) return t(key)
  return KEYRING_TYPE_TEXT[type] ?? Object.values(WALLET_INFO).find(({brand}) => brand === brandName)?.name ?? ''
}
