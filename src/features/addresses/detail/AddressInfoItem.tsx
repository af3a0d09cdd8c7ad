/*
 * Draws the head of the detail sheet, with the wallet's picture, its name and its address.
 * `AddressItem` supplies the picture and name through a render function, and the parts around them
 * are three buttons: the name opens the editor, the glyph opens the QR code and the address copies
 * itself. The name's font size is fitted to the width that the window leaves for it.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAliasNameEditModal} from '@/features/accounts/useAliasNameEditModal'
import {useCopyAddress} from '@/features/accounts/useCopyAddress'
import {useQrCodeModal} from '@/features/accounts/useQrCodeModal'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcEditPenCC} from '@/ui/icons/addressIcons'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Created once, outside the component. Made during a render, it would be a new component type each
 * time, and React would mount the icon afresh.
 */
const QrIcon = glyphIcon('qrCode', {size: 20})
/** The sheet's edges, the picture and the buttons. With less room than the rest a short address is set smaller. */
const BESIDE_NAME = 182

/** The head of the detail sheet: picture, name and address. */
export function AddressInfoItem({account}: {account: Account}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const nameEditor = useAliasNameEditModal()
  const qrCode = useQrCodeModal()
  // The hook gets the address as the account holds it, although the text on the button shows it in
  // lower case.
  const copy = useCopyAddress(account.address)
  const iconColor = colors2024['neutral-foot']
  // On a window 390 wide this leaves 390 − 182 = 208 for the name. `fitFontSize` gets that room
  // with the limits 20 and 16. Anything that widens the picture, the gaps or the buttons has to be
  // reflected in `BESIDE_NAME`.
  const room = useWindowDimensions().width - BESIDE_NAME
  return (
    <AddressItem account={account} style={styles.head}>
      {({WalletIcon, WalletName, walletName}) => (
        <>
          <WalletIcon width={66} height={66} borderRadius={16} />
          <View style={styles.texts}>
            <View style={styles.row}>
              <TouchableView
                aria-label={`${walletName}, ${t('page.addressDetail.addressListScreen.edit')}`}
                style={[styles.row, styles.nameButton]}
                onPress={() => nameEditor.show(account)}
              >
                <WalletName
                  style={[styles.name, {fontSize: fitFontSize(walletName, room, {largest: 20, smallest: 16})}]}
                />
                <RcEditPenCC width={16} height={16} color={iconColor} style={styles.icon} />
              </TouchableView>
              <TouchableView
                aria-label={t('page.addressDetail.qr-code')}
                style={styles.qrButton}
                onPress={() => qrCode.show(account.address)}
              >
                <QrIcon color={colors2024['neutral-body']} />
              </TouchableView>
            </View>
            <TouchableView style={[styles.row, styles.addressButton]} onPress={copy}>
              <Text style={styles.address}>{account.address.toLowerCase()}</Text>
              <RcIconCopyCC width={16} height={16} color={iconColor} style={styles.icon} />
            </TouchableView>
          </View>
        </>
      )}
    </AddressItem>
  )
}

/**
 * Both rows are at least 44 high to be easy to hit, which would set name and address far apart;
 * the negative margin of `addressButton` pulls them 6 closer. The name may shrink and the icons
 * may not, so a long name gives way before its pen does. The fitted size follows `name` in the
 * style array and therefore wins over a size set here.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  head: {flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8},
  texts: {flex: 1},
  row: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6},
  nameButton: {flex: 1},
  name: {...roundedFont(20, '800', 24), flexShrink: 1},
  qrButton: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  addressButton: {marginTop: -6, paddingRight: 14},
  address: {...roundedFont(14, '500', 18), flex: 1, minWidth: 0, color: colors2024['neutral-foot']},
  icon: {flexShrink: 0},
}))
