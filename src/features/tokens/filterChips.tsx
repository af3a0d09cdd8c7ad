/*
 * Shows the filters of a list as chips with a name and a remove button. The chain and the account
 * version each turn their data into an icon and a name for one shared chip. Without a filter they
 * draw nothing, so an owner can place them without a check. They do not change the filter
 * themselves: the remove button hands the chain or account back to the owner, who has to drop it.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {RowText} from './rows/RowText'

interface ChainFilterItemProps {
  chainItem?: Chain
  style?: StyleProp<ViewStyle>
  /**
   * For a press on the icon or the name, not on the remove button. The account chip has no such
   * press.
   */
  onPress?: () => void
  onRemoveFilter: (chain: Chain) => void
}

/** Says that a list shows only what is on one chain. */
export function ChainFilterItem({chainItem, onRemoveFilter, ...chip}: ChainFilterItemProps) {
  // What is left in `chip` is the style and the press handler, which go through unchanged.
  if (!chainItem) return null
  const icon = <ChainIconImage chainEnum={chainItem.enum} size={16} />
  return <Chip {...chip} icon={icon} name={chainItem.name} onRemove={() => onRemoveFilter(chainItem)} />
}

interface AccountFilterItemProps {
  filterAccount?: Account | null
  onRemoveFilter: (account: Account) => void
}

/** Says that a list shows only what one account holds. */
export function AccountFilterItem({filterAccount, onRemoveFilter}: AccountFilterItemProps) {
  if (!filterAccount) return null
  // The alias comes first, and an empty or missing one gives way to the shortened address. The
  // remove button's label for screen readers uses the same name.
  const {address, aliasName, brandName} = filterAccount
  const icon = <WalletIcon type={brandName} address={address} width={18} height={18} borderRadius={4} />
  return (
    <Chip icon={icon} name={aliasName || ellipsisAddress(address)} onRemove={() => onRemoveFilter(filterAccount)} />
  )
}

interface ChipProps extends Pick<ChainFilterItemProps, 'style' | 'onPress'> {
  icon: ReactNode
  name: string
  onRemove: () => void
}

/**
 * The two press targets lie side by side, not nested, so a press on the cross does not count as
 * one on the name. Neither extends its reach towards the other. The cross reacts over 44 by 44:
 * its width of 30 plus 14 to the right, and the chip's height of 34 plus 5 above and below.
 */
function Chip({icon, name, style, onPress, onRemove}: ChipProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={[styles.chip, style]}>
      <TouchableView hitSlop={{top: 10, bottom: 10, left: 10}} onPress={onPress} style={styles.label}>
        <View aria-hidden>{icon}</View>
        <RowText style={styles.name}>{name}</RowText>
      </TouchableView>
      <TouchableView
        aria-label={t('page.singleHome.removeFilter', {name})}
        hitSlop={{top: 5, bottom: 5, right: 14}}
        onPress={onRemove}
        style={styles.remove}
      >
        <RcIconCloseCC width={16} height={16} color={colors2024['neutral-foot']} />
      </TouchableView>
    </View>
  )
}

/**
 * Chip, label and name can all shrink, so in a narrow row a long name gives way while the remove
 * button keeps its width of 30.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  chip: {
    height: 34,
    flexDirection: 'row',
    flexShrink: 1,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-4'],
  },
  label: {flexDirection: 'row', flexShrink: 1, alignItems: 'center', gap: 6, paddingLeft: 10},
  name: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-body']},
  remove: {width: 30, alignItems: 'center', justifyContent: 'center'},
}))
