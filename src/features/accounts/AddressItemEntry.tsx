/*
 * Draws an account as a card with its summary, change of balance, arrow and pin.
 * `AddressItemEntry` adds behaviour to that look: it nests the menu around the pressable card and
 * passes the card's pressing state down, so that the colours follow the finger.
 * `AddressItemInner2024` is exported as well, for places that need the look alone. Both use the
 * same `BalanceChange` rules, as the percentage and its direction are passed through untouched.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {isSameAddress} from '@/core/foundation/format/address'
import {isTabsSwiping} from '@/core/foundation/navigation/isTabsSwiping'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {lightHaptic} from '@/platform/haptics'
import {WalletPin} from '@/ui/accounts/WalletPin'
import {Text} from '@/ui/components/Text'
import {ArrowCircleCC} from '@/ui/icons/circleIcons'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AccountCard, AccountSummary, AddressItemSizes} from './AccountCard'
import {type AddressAction, AddressItemContextMenu} from './AddressItemContextMenu'

interface BalanceChangeProps {
  /** Without a sign, such as "12.34%". */
  changePercent?: string
  /**
   * Chooses both sign and colour. It has no effect while `changePercent` is left out or is "0%".
   */
  isLoss?: boolean
}

interface AddressItemEntryProps extends BalanceChangeProps {
  account: Account
  /** Its card looks pressed. */
  lastSelectedAccount?: Account
  onSelect?: () => void
  /** Runs just before the account's home opens, for example to close a sheet. */
  handleGoDetail?: () => void
  disableMenu?: boolean
  /** No menu opens while the list moves. */
  isScrolling?: boolean
  useLongPressing?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * This order is also the order of the entries in the menu.
 */
const ACTIONS: readonly AddressAction[] = ['copy', 'pin', 'edit', 'delete']

/** The card of an account in a list of addresses. It opens that account's home, and has the full menu. */
export function AddressItemEntry(props: AddressItemEntryProps) {
  const {account, lastSelectedAccount: last, onSelect, handleGoDetail, changePercent, isLoss} = props
  const {disableMenu, isScrolling, useLongPressing, style} = props
  // Address and type must both match, so another type of account at the same address is not
  // marked. Without a last account the comparison of types fails and nothing is marked.
  const isLastSelected = isSameAddress(last?.address, account.address) && last?.type === account.type

  // The order matters: the callbacks run before the navigation, so a sheet can start to close
  // before the new screen opens. The swiping flag is read at the moment of the press, and a press
  // during a swipe ends here without haptic or callback.
  function openHome() {
    if (isTabsSwiping.value) return
    lightHaptic()
    onSelect?.()
    handleGoDetail?.()
    navigate(RootNames.SingleAddressStack, {screen: RootNames.SingleAddressHome, params: {account}})
  }

  // An empty list of actions switches the menu off but leaves the card pressable, so a press still
  // opens the home while `isScrolling` is set.
  return (
    <AddressItemContextMenu account={account} actions={disableMenu || isScrolling ? [] : ACTIONS}>
      <AccountCard onPress={openHome} isMarked={isLastSelected} useLongPressing={useLongPressing} style={style}>
        {isPressing => <AddressItemInner2024 {...{account, changePercent, isLoss, isPressing}} />}
      </AccountCard>
    </AddressItemContextMenu>
  )
}

interface AddressItemInnerProps extends BalanceChangeProps {
  account: Account
  isPressing?: boolean
  hiddenArrow?: boolean
  hiddenPin?: boolean
  style?: StyleProp<ViewStyle>
}

/** The look of the card, without anything to press. */
export function AddressItemInner2024(props: AddressItemInnerProps) {
  const {account, changePercent, isLoss, isPressing, hiddenArrow, hiddenPin, style} = props
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  const {isPinnedAccount} = usePinAddresses({disableAutoFetch: true})
  // The arrow's disc takes a different background tone in each theme. While pressed, the light
  // brand colour replaces it.
  const disc = isLight ? 'neutral-bg-2' : 'neutral-bg-1'
  return (
    <View style={[styles.card, isPressing && styles.pressed, style]}>
      <AccountSummary account={account}>
        <BalanceChange changePercent={changePercent} isLoss={isLoss} />
      </AccountSummary>
      {!hiddenArrow && (
        <ArrowCircleCC
          color={colors2024[isPressing ? 'brand-default' : 'neutral-body']}
          backgroundColor={colors2024[isPressing ? 'brand-light-1' : disc]}
        />
      )}
      {!hiddenPin && isPinnedAccount(account) && <WalletPin />}
    </View>
  )
}

/**
 * Draws nothing for `undefined`, which differs from no change: "0%" is shown in the neutral colour
 * without a sign. Other values get their sign here, so "12.34%" becomes "-12.34%" in red with
 * `isLoss` and "+12.34%" in green without it. A caller that already adds a sign would get two.
 */
function BalanceChange({changePercent, isLoss}: BalanceChangeProps) {
  const {styles} = useTheme2024({getStyle})
  if (changePercent === undefined) return null
  if (changePercent === '0%') return <Text style={styles.change}>{changePercent}</Text>
  return <Text style={[styles.change, isLoss ? styles.loss : styles.gain]}>{(isLoss ? '-' : '+') + changePercent}</Text>
}

/**
 * `loss` and `gain` hold only a colour and must follow `change` in the style array, where the
 * later entry wins.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  card: {
    minHeight: AddressItemSizes.itemH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  pressed: {backgroundColor: colors2024['brand-light-1']},
  change: {...roundedFont(14, '700', 18), color: colors2024['neutral-secondary']},
  loss: {color: colors2024['red-default']},
  gain: {color: colors2024['green-default']},
}))
