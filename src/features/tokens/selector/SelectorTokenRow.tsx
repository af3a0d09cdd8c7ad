/*
 * Draws one row of a token list in one of three forms. The market form wraps ExternalTokenRow,
 * while the other two fill the slots of TokenChoiceRow with different content. The holding form
 * works out the token's worth first, because that decides between a figure, a dash and the tip for
 * an excluded balance.
 */
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {formatAmount} from '@/core/foundation/format/amounts'
import {formatNetworth} from '@/core/foundation/format/numbers'
import {presentPriceText} from '@/core/portfolio/display/presentPriceText'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {MenuTouchable} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ExternalTokenRow} from '../ExternalTokenRow'
import {ExcludedTip} from '../rows/ExcludedTip'
import {RowText} from '../rows/RowText'
import {TokenChoiceRow} from '../TokenChoiceRow'

/** "holding": what an account has of the token. "market": its price and issuer. "liquidity": how much is traded. */
export type RowForm = 'holding' | 'market' | 'liquidity'

interface SelectorTokenRowProps {
  token: SelectorToken
  form: RowForm
  /** The list is that of one account, so a row need not name its owner. */
  hasOneOwner: boolean
  /**
   * The market form applies this itself; the other forms pass it on to TokenChoiceRow.
   */
  isDimmed: boolean
  onPress: () => void
}

/**
 * The props that remain in row go to TokenChoiceRow unchanged, so a prop added to the interface
 * reaches it as well.
 */
export function SelectorTokenRow({form, hasOneOwner, ...row}: SelectorTokenRowProps) {
  const {styles} = useTheme2024({getStyle})
  const {token, isDimmed, onPress} = row
  // The inner row is told not to be touchable, and the MenuTouchable around it takes the press and
  // the dimming.
  if (form === 'market') {
    return (
      <MenuTouchable testID="token-choice" pressOpacity={0.6} onPress={onPress} style={isDimmed && styles.dimmed}>
        <ExternalTokenRow data={token} isPined={token.isPined} touchable={false} decimalPrecision />
      </MenuTouchable>
    )
  }
  if (form === 'liquidity') return <TokenChoiceRow {...row} value={<Liquidity level={token.trade_volume_level} />} />

  // A missing amount or price makes the product NaN, which becomes 0 here.
  const netWorth = token.amount * token.price || 0
  // Without a price, or with a price of 0, the worth is a dash. An amount of 0 at a price of 2
  // still goes through formatNetworth.
  const value = token.price ? formatNetworth(netWorth) : '-'
  // An excluded token gets the tip only if it is worth something: 3 at a price of 2 makes 6 and
  // shows the tip, while an excluded token without a price keeps its dash. An empty view then
  // holds the place of the value, and the tip is drawn after the row.
  const isExcluded = Boolean(token.isExcludeBalance) && netWorth > 0
  const owner = token.ownerAccount && <AccountInfoInTokenRow ownerAccount={token.ownerAccount} />
  return (
    <View>
      <TokenChoiceRow
        {...row}
        detail={hasOneOwner ? presentPriceText(token.price) : owner}
        value={isExcluded ? <View style={styles.roomForTip} /> : value}
        amount={formatAmount(token.amount || 0)}
      />
      {isExcluded && <ExcludedTip style={styles.tip} />}
    </View>
  )
}

/**
 * An empty alias counts as none and gives way to the shortened address.
 */
function AccountInfoInTokenRow({ownerAccount: {address, brandName, aliasName}}: {ownerAccount: Account}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.owner}>
      <WalletIcon type={brandName} address={address} width={18} height={18} borderRadius={4} />
      <RowText style={styles.ownerName}>{aliasName || ellipsisAddress(address)}</RowText>
    </View>
  )
}

/**
 * Only "low" is orange; every other level is green, and a missing or empty one draws nothing.
 */
function Liquidity({level}: {level?: string}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  if (!level) return null
  const tone = level === 'low' ? 'orange' : 'green'
  return (
    <View style={[styles.level, {backgroundColor: colors2024[`${tone}-light-4`]}]}>
      <RowText style={[styles.levelText, {color: colors2024[`${tone}-default`]}]}>{level}</RowText>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  dimmed: {opacity: 0.5},
  roomForTip: {height: 20},
  tip: {top: 5, right: 1},
  owner: {flexDirection: 'row', alignItems: 'center', gap: 4},
  ownerName: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-foot']},
  level: {paddingHorizontal: 12, paddingVertical: 4, borderRadius: 13},
  levelText: {...roundedFont(14, '700', 18), textTransform: 'capitalize'},
}))
