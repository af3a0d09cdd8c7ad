/*
 * Draws a bar that leads from an account to the further addresses of its seed phrase. A press
 * starts `useManageSeedPhrase`, which has the person confirm and reads the phrase; only then does
 * the callback here open the popup. If that is given up or fails, the popup stays shut and
 * `onCancel` is not called.
 */
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {useShowImportMoreAddressPopup} from '@/features/importMore/useShowImportMoreAddressPopup'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useManageSeedPhrase} from './useSecretActions'

/** Opens the sheet with the other addresses of the account's seed phrase. `onCancel` runs when that one closes. */
export function SeedPhraseBar({account, onCancel}: {account: Account; onCancel: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {showImportMorePopup} = useShowImportMoreAddressPopup()
  // The popup takes the words and the passphrase as separate properties, hence the spread. `type`
  // stands before it and would be overwritten by a field of that name in the secret, which
  // `useManageSeedPhrase` does not set.
  const manage = useManageSeedPhrase(account, ({secret, keyringId}) =>
    showImportMorePopup({type: account.type, ...secret, keyringId, account}, onCancel),
  )
  return (
    <TouchableView style={styles.bar} onPress={manage}>
      <Text style={styles.text}>{t('page.addressDetail.manage-addresses-under-this-seed-phrase')}</Text>
      <RcIconAddressRight width={16} height={16} color={colors2024['neutral-body']} />
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginBottom: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  text: {...roundedFont(14, '500', 18), flex: 1, color: colors2024['neutral-body']},
}))
