/*
 * Draws the row by which a person picks the leading accounts together instead of one of them. It
 * keeps no choice of its own: `isSelected` comes from the parent, and a press goes back through
 * `onPress`. The one state held here is whether the row is being pressed, which gives it the same
 * highlight as being selected. With no accounts it draws nothing.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {LEADING_ACCOUNTS} from '@/core/accounts/list/useAccountInfo'
import {getWalletAvator2024} from '@/ui/accounts/walletPictures'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {RcIconCheckCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AddressItemSizes} from '../AccountCard'
import {AllAddressIcon} from './AllAddressIcon'

interface AllAccountsItemProps {
  allAccounts: readonly Account[]
  isSelected: boolean
  onPress: () => void
}

/** The choice that stands for the leading own accounts together. */
export function UseAllAccountsItemInPanel({allAccounts, isSelected, onPress}: AllAccountsItemProps) {
  const {t} = useTranslation()
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  const pressed = useSwitch()
  // The label never counts more than the row stands for: were the limit 10, then 12 accounts would
  // be told as 10, and 3 as 3.
  const count = Math.min(allAccounts.length, LEADING_ACCOUNTS)
  // This return has to stay below the hooks. React needs the same hooks on each render, also when
  // the list goes from empty to filled.
  if (!count) return null

  // An account without a picture adds nothing, so the pile may hold fewer than three pictures.
  const avatars = allAccounts
    .slice(0, 3)
    .flatMap(({type, address}) => getWalletAvator2024(type, isLight, address) ?? [])
  return (
    <TouchableView
      role="radio"
      aria-checked={isSelected}
      pressOpacity={1}
      style={[styles.card, (isSelected || pressed.on) && styles.highlighted]}
      onPressIn={pressed.turnOn}
      onPressOut={pressed.turnOff}
      onPress={onPress}
    >
      <View style={styles.pictures}>
        <AllAddressIcon imageSourceList={avatars} size={24} imageGap={14} />
      </View>
      <Text style={styles.label}>{t('component.accountSwitcher.allWallets', {count})}</Text>
      {isSelected && <RcIconCheckCC width={16} height={16} color={colors2024['green-default']} />}
    </TouchableView>
  )
}

/**
 * `pictures` has a fixed width, so the label starts at the same place whether one picture (24
 * wide) or two (24 + 14 = 38) stand in it.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    minHeight: AddressItemSizes.useAllItemH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginBottom: AddressItemSizes.itemGap,
    paddingLeft: 14,
    paddingRight: 24,
    borderWidth: 1,
    borderRadius: AddressItemSizes.radiusValue,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  highlighted: {borderColor: colors2024['brand-light-2'], backgroundColor: colors2024['brand-light-1']},
  pictures: {width: 50, alignItems: 'center'},
  label: {...roundedFont(17, '700', 22), flex: 1, color: colors2024['neutral-title-1']},
}))
