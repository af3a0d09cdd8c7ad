import {type ReactNode, useState} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {AddressItemShadowView} from '@/ui/accounts/AddressItemShadowView'
import {Text} from '@/ui/components/Text'
import type {TouchableViewProps} from '@/ui/components/TouchableView'
import {MenuTouchable} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Of the rows in every list of accounts. */
export const AddressItemSizes = {
  radiusValue: 20,
  itemH: 78,
  /** Of the row that stands for all accounts. */
  useAllItemH: 78,
  itemGap: 12,
  /** Room for three rows. */
  get myAddressesAreaVisiableH() {
    return 3 * this.itemH + 2 * this.itemGap
  },
}

interface AccountCardProps extends Pick<TouchableViewProps, 'role' | 'aria-checked'> {
  onPress: () => void
  /** Looks pressed all the time. */
  isMarked?: boolean
  /** A short touch leaves the look as it is. For lists that are dragged by their rows. */
  useLongPressing?: boolean
  radius?: number
  style?: StyleProp<ViewStyle>
  /** Draws the content, which brings the background. */
  children: (isHighlighted: boolean) => ReactNode
}

/** The pressable frame of an account's row. A long press opens the menu around it. */
export function AccountCard(props: AccountCardProps) {
  const {isMarked = false, useLongPressing = false, radius = 16, style, children, ...touchable} = props
  const {styles} = useTheme2024({getStyle})
  const [isPressed, setIsPressed] = useState(false)
  const isHighlighted = isMarked || isPressed
  return (
    <MenuTouchable
      {...touchable}
      pressOpacity={1}
      style={[{borderRadius: radius}, style]}
      onPressIn={() => setIsPressed(!useLongPressing)}
      onLongPress={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
    >
      <AddressItemShadowView style={[{borderRadius: radius}, isHighlighted && styles.highlighted]}>
        {children(isHighlighted)}
      </AddressItemShadowView>
    </MenuTouchable>
  )
}

interface AccountSummaryProps {
  account: Account
  iconRadius?: number
  /** The row is tinted, so the name needs a stronger colour. */
  isHighlighted?: boolean
  /** Stands behind the name, which is cut in its favour. */
  nameSuffix?: string
  /** Stands behind the balance. */
  children?: ReactNode
}

/** Picture, name and balance: the start of an account's row. It takes the room that the row's end leaves. */
export function AccountSummary({account, iconRadius = 12, isHighlighted, nameSuffix, children}: AccountSummaryProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <AddressItem account={account} style={styles.summary}>
      {({WalletIcon, WalletName, WalletBalance}) => (
        <>
          <WalletIcon width={46} height={46} borderRadius={iconRadius} />
          <View style={styles.texts}>
            <View style={styles.names}>
              <WalletName style={[styles.name, isHighlighted && styles.strongName]} />
              {nameSuffix && <Text style={styles.suffix}>{nameSuffix}</Text>}
            </View>
            <View style={styles.figures}>
              <WalletBalance style={styles.balance} />
              {children}
            </View>
          </View>
        </>
      )}
    </AddressItem>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  highlighted: {borderColor: colors2024['brand-light-2']},
  summary: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1, gap: 4},
  names: {flexDirection: 'row', alignItems: 'baseline', gap: 4},
  name: {...roundedFont(16, '500', 20), flexShrink: 1, color: colors2024['neutral-foot']},
  suffix: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  strongName: {color: colors2024['neutral-body']},
  figures: {flexDirection: 'row', alignItems: 'center', columnGap: 8, flexWrap: 'wrap'},
  balance: {...roundedFont(17, '700', 22), flexShrink: 1},
}))
