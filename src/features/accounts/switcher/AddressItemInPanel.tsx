/*
 * Draws one account as a radio choice: a card with the account's summary, optional token logos and
 * a check mark when it is current. The card reports whether it is highlighted, and the row passes
 * that on to its background and its summary. A press hands the account to the caller, which
 * decides what is current. The whole card sits inside a context menu that offers actions on iOS
 * only.
 */
import type {PropsWithChildren} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useTopTokensForAddress} from '@/core/accounts/topTokens/useTopTokens'
import {osName} from '@/platform/os'
import {RcIconCheckCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AccountCard, AccountSummary, AddressItemSizes} from '../AccountCard'
import {AddressItemContextMenu} from '../AddressItemContextMenu'

interface AddressItemInPanelProps {
  addressItemProps: {account: Account}
  isCurrent?: boolean
  /** Leaves out the logos of the account's most valuable tokens. */
  isHideToken?: boolean
  /**
   * Runs for the current account too, as the row doesn't filter presses.
   */
  onPressAddress: (account: Account) => void
  style?: StyleProp<ViewStyle>
}

/** One choice in a picker of accounts. */
export function AddressItemInPanel(props: AddressItemInPanelProps) {
  const {addressItemProps, isCurrent = false, isHideToken, onPressAddress, style} = props
  const {account} = addressItemProps
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <AccountSwitcherContextMenu account={account}>
      <AccountCard
        role="radio"
        aria-checked={isCurrent}
        isMarked={isCurrent}
        radius={AddressItemSizes.radiusValue}
        style={style}
        onPress={() => onPressAddress(account)}
      >
        {isHighlighted => (
          <View style={[styles.body, isHighlighted && styles.highlighted]}>
            <AccountSummary account={account} iconRadius={14} isHighlighted={isHighlighted}>
              {!isHideToken && <TopTokens address={account.address} />}
            </AccountSummary>
            {isCurrent && <RcIconCheckCC width={16} height={16} color={colors2024['green-default']} />}
          </View>
        )}
      </AccountCard>
    </AccountSwitcherContextMenu>
  )
}

/** Only iOS has this menu. */
function AccountSwitcherContextMenu({account, children}: PropsWithChildren<{account: Account}>) {
  // Elsewhere the list of actions is empty, but the wrapper stays, so the card is nested the same
  // way on each platform.
  return (
    <AddressItemContextMenu account={account} actions={osName() === 'ios' ? ['copy', 'edit'] : []}>
      {children}
    </AddressItemContextMenu>
  )
}

/**
 * A component of its own so that the token hook runs only where logos are wanted. With
 * `isHideToken` set it isn't mounted, and the row asks for no tokens.
 */
function TopTokens({address}: {address: string}) {
  const {styles} = useTheme2024({getStyle})
  const {tokenList} = useTopTokensForAddress({accountAddress: address})
  // Covers both a list that isn't there yet and an empty one. Returning here leaves out the
  // divider too, which would otherwise stand alone behind the summary.
  if (!tokenList?.length) return null
  return (
    <View style={styles.tokens}>
      <View style={styles.divider} />
      {tokenList.map(({chain, id, logo_url}) => (
        <AssetAvatar key={`${chain}-${id}`} logo={logo_url} size={14} style={styles.logo} />
      ))}
    </View>
  )
}

/**
 * `highlighted` comes after `body` in the style array, so its background wins. The body repeats
 * the card's corner radius because it paints its own background, which would otherwise have square
 * corners.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {
    minHeight: AddressItemSizes.itemH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 16,
    paddingRight: 24,
    borderRadius: AddressItemSizes.radiusValue,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  highlighted: {backgroundColor: colors2024['brand-light-1']},
  tokens: {flexDirection: 'row', alignItems: 'center', gap: 2},
  divider: {width: 1, height: 12, marginRight: 6, backgroundColor: colors2024['neutral-line']},
  logo: {opacity: 0.8},
}))
