/*
 * Shows an account's address, note, assets, QR code, origin and derivation path as one group of
 * rows. The account's type decides whether a bar for its seed phrase or for its Safe follows the
 * source row. Pressing the address copies it, and pressing the seed phrase bar leads on to the
 * import screen with the secret that the hook provides.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {spellAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useCopyAddress} from '@/features/accounts/useCopyAddress'
import {openImportMoreScreen} from '@/features/importMore/openImportMoreScreen'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {GnosisSafeInfoBar} from '../detail/GnosisSafeInfoBar'
import {useAddressFacts} from '../detail/useAddressDetail'
import {useManageSeedPhrase} from '../detail/useSecretActions'
import {NoteRow} from './NoteRow'
import {QrCodeRow} from './QrCodeRow'
import {Row, RowGroup} from './rows'

/** What the account is: address, name, assets and where it comes from. */
export function AddressFactsCard({account}: {account: Account}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // The brand picks the icon, while the type picks the extra bar. An account has one type, so at
  // most one of the two bars appears.
  const {address, brandName, type} = account
  const {assets, source, hdPath} = useAddressFacts(account)
  // The path is tested with a ternary because an empty string passed through && would be rendered
  // as bare text, which React Native does not allow outside a Text.
  return (
    <RowGroup>
      <AddressRow address={address} />
      <NoteRow address={address} />
      <Row label={t('page.addressDetail.assets')} value={assets} />
      <QrCodeRow address={address} />
      <View>
        <Row
          label={t('page.addressDetail.source')}
          icon={<WalletIcon type={brandName} width={20} height={20} />}
          value={source}
        />
        {type === KEYRING_TYPE.HdKeyring && <SeedPhraseBar account={account} />}
        {type === KEYRING_TYPE.GnosisKeyring && <GnosisSafeInfoBar address={address} labelStyle={styles.label} />}
      </View>
      {hdPath ? <Row label={t('page.addressDetail.hd-path')} value={hdPath} /> : null}
    </RowGroup>
  )
}

/**
 * The screen shows the address as spellAddress writes it, but the copy hook is given the address
 * as it came in.
 */
function AddressRow({address}: {address: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const copy = useCopyAddress(address)
  // The whole row reacts to the press; the copy icon has no handler of its own and serves as a
  // hint.
  return (
    <TouchableView style={styles.addressRow} onPress={copy}>
      <Text style={styles.label}>{t('page.addressDetail.address')}</Text>
      <View style={styles.line}>
        <Text style={styles.text}>{spellAddress(address)}</Text>
        <RcIconCopyCC width={14} height={14} color={colors['neutral-foot']} />
      </View>
    </TouchableView>
  )
}

/**
 * Rendered only for HdKeyring accounts, and that check lies with the card: nothing in here tests
 * the type again.
 */
function SeedPhraseBar({account}: {account: Account}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // Navigation waits in the callback, because the import screen needs both the secret and the
  // keyring id, and neither is known while this renders. The secret is passed straight on and not
  // kept in this component's state.
  const manage = useManageSeedPhrase(account, ({secret, keyringId}) => openImportMoreScreen(secret, keyringId))
  return (
    <TouchableView style={[styles.line, styles.bar]} onPress={manage}>
      <Text style={styles.text}>{t('page.addressDetail.manage-addresses-under-this-seed-phrase')}</Text>
      <RcIconAddressRight width={16} height={16} color={colors['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * The styles are shared: line lays out both the address and the seed phrase bar, and label also
 * goes to GnosisSafeInfoBar, so a change here shows in several places. In text, flex lets the
 * words take the width that the icon leaves, so a long address wraps instead of pushing the icon
 * out.
 */
const getStyles = createGetStyles(colors => ({
  addressRow: {gap: 6, paddingVertical: 16},
  label: {fontSize: 16, fontWeight: '500', color: colors['neutral-title-1']},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  text: {flex: 1, minWidth: 0, fontSize: 14, color: colors['neutral-body']},
  bar: {minHeight: 44, marginBottom: 16, padding: 8, borderRadius: 4, backgroundColor: colors['neutral-card-2']},
}))
