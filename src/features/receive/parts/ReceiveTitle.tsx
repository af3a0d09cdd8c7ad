/*
 * Shows which account the receiving address belongs to, in a single row with the wallet icon, the
 * name and an eye button. One local switch drives the whole row: while it is on, the icon is left
 * out and asterisks stand in for the name. The alias and the address stay as they are, so
 * switching back brings the same name again.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {RcIconEyeCC, RcIconEyeCloseCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** The account's name in the header. It can be hidden from the person who scans the code. */
export function ReceiveTitle({account: {address, type}}: {account: Account}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {width} = useWindowDimensions()
  // An empty or missing alias falls through to the shortened address, so the row is never without
  // a name.
  const [alias] = useAlias(address)
  const hidden = useSwitch()
  const Eye = hidden.on ? RcIconEyeCloseCC : RcIconEyeCC
  // The row leaves 120 of the window's width free: on a window 390 wide it takes at most 270. The
  // name is the part that shrinks and is cut to one line, so the eye stays within reach.
  return (
    <View style={[styles.row, {maxWidth: width - 120}]}>
      {!hidden.on && <WalletIcon type={type} address={address} width={25} height={25} borderRadius={7} />}
      <Text numberOfLines={1} style={styles.name}>
        {hidden.on ? '******' : alias || ellipsisAddress(address)}
      </Text>
      <TouchableView
        role="switch"
        aria-label={t('page.receive.hideName')}
        aria-checked={hidden.on}
        hitSlop={12}
        onPress={hidden.toggle}
      >
        <Eye width={20} height={20} color={colors2024['neutral-foot']} />
      </TouchableView>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {...roundedFont(20, '800', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
