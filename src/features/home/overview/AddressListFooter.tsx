/*
 * Closes the address list with a button for adding an address and, if some accounts are left out
 * of the total, a way to reach them. That second part has a hint between two lines and a card with
 * up to three wallet icons, which opens a dialog. Both cards share one button style, and their
 * colour is also used around the icons.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {openAddAddressSheet, openNotMatterAddressDialog} from '@/features/accounts/addressSheets'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Card} from '@/ui/components/Card'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const RcIconPlusCC = glyphIcon('plus', {size: 20, strokeWidth: 2.5})
const RcIconOnwardCC = glyphIcon('chevronRight', {size: 16, strokeWidth: 2.5})

/** `others` are the accounts that the total leaves out. */
export function AddressListFooter({others}: {others: readonly Account[]}) {
  // The comparison with 0 below yields a boolean. A bare `others.length` would put the number 0
  // itself into the view, which React Native does not accept outside a text.
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <View style={styles.footer}>
      {others.length > 0 && <MoreWallets accounts={others} />}
      <Card style={styles.button} onPress={openAddAddressSheet}>
        <RcIconPlusCC color={colors2024['brand-default']} />
        <Text style={styles.label}>{t('page.addressDetail.addressListScreen.addAddress')}</Text>
      </Card>
    </View>
  )
}

/**
 * Expects at least one account, which the caller checks. Only the first three get an icon, however
 * many there are, and the icons are hidden from screen readers because the label already names the
 * button.
 */
function MoreWallets({accounts}: {accounts: readonly Account[]}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <>
      <View style={styles.hintRow}>
        <View style={styles.rule} />
        <Text style={styles.hint}>{t('page.addressDetail.addressListScreen.notIncludedInTotalBalance')}</Text>
        <View style={styles.rule} />
      </View>
      <Card style={styles.button} onPress={openNotMatterAddressDialog}>
        <View aria-hidden style={styles.icons}>
          {accounts.slice(0, 3).map(({type, address}) => (
            <View key={`${type} ${address}`} style={styles.icon}>
              <WalletIcon type={type} address={address} width={22} height={22} borderRadius={8} />
            </View>
          ))}
        </View>
        <Text style={styles.label}>{t('page.addressDetail.addressListScreen.moreWallets')}</Text>
        <RcIconOnwardCC color={colors2024['neutral-foot']} />
      </Card>
    </>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => {
  // Worked out once, since the icon borders must match the card behind them to look like gaps
  // between overlapping icons.
  const card = cardColor({colors2024, isLight})
  // An icon of 22 with a border of 2 on each side is 26 wide, and its margin of -10 lets the next
  // one start 16 further on. Three icons span 26 + 16 + 16 = 58. The row's right padding of 10
  // makes up for the last negative margin, so the label does not slide under the icons.
  return {
    footer: {gap: 8},
    hintRow: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10},
    rule: {flex: 1, height: 1, backgroundColor: colors2024['neutral-line']},
    hint: {...roundedFont(14, '500', 18), flexShrink: 1, textAlign: 'center', color: colors2024['neutral-body']},
    button: {minHeight: 60, flexDirection: 'row', gap: 6, padding: 12, borderRadius: 16, backgroundColor: card},
    label: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-body']},
    icons: {flexDirection: 'row', paddingRight: 10},
    icon: {marginRight: -10, borderWidth: 2, borderRadius: 10, borderColor: card, backgroundColor: card},
  }
})
