/*
 * Draws one side of a trade as three lines: the title, the token field beside the amount, and the
 * balance beside the dollar value. AmountBox works out the value and passes all its props on to
 * Amount and Balance, which take what they need. The presence of onValueChange decides whether the
 * amount is an input or plain text. It holds no amount of its own, so typed text shows only once
 * the caller passes it back as value.
 */
import {BigNumber} from 'bignumber.js'
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {formatTokenAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import type {TradeToken} from '@/core/trade/form/useTradeToken'
import {tokenAmountBn} from '@/core/trade/tokenAmounts'
import {hasNoPrice} from '@/core/trade/tokenPriceImpact'
import {NumericInput} from '@/ui/components/NumericInput'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useAmountFontSize} from './useAmountFontSize'

const WalletIcon = glyphIcon('wallet', {size: 16})

interface AmountBoxProps {
  title: string
  /** Stands behind the title. */
  titleControl?: ReactNode
  side: TradeToken
  /** Opens the choice of the token. */
  tokenField: ReactNode
  /** Whole tokens. Empty for none. */
  value: string
  /** Makes the amount a field. */
  onValueChange?: (text: string) => void
  /** How an amount that cannot be typed is written, or why there is none. */
  valueText?: string
  /** Puts the amount at the left and the token at the right. */
  isAmountFirst?: boolean
  /**
   * Turns the amount, the wallet icon and the balance red.
   */
  inSufficient?: boolean
  /** How much of its value the trade loses, if that is worth a warning. */
  loss?: string
  /**
   * Dims the dollar value, and the amount if it is plain text; a field that is being typed in
   * stays clear.
   */
  valueLoading?: boolean
  /**
   * Matters only together with onValueChange, since plain text cannot be edited anyway.
   */
  disabled?: boolean
  testID?: string
}

/** One side of a swap or bridge: the token with its balance, and the amount with its value. */
export function AmountBox(props: AmountBoxProps) {
  const {title, titleControl, side, tokenField, value, isAmountFirst, loss, valueLoading} = props
  const {styles} = useTheme2024({getStyle})
  // Shared by the lower two lines, so that the balance stays under the token and the dollars under
  // the amount when the sides are swapped. The title line is not reversed but packed to the left.
  const line = [styles.line, isAmountFirst && styles.mirrored]
  // Text without a digit, such as an empty value or a lone decimal point, would make BigNumber
  // give NaN, so it counts as 0. A value of 1.5 at a price of 2 gives 3, and a missing token or
  // price gives 0.
  const worth = new BigNumber(/\d/.test(value) ? value : 0).times(side.token?.price ?? 0)
  // The 0 that a missing price gives above would pass for a real worth, so NaN goes to
  // formatUsdValue when hasNoPrice holds.
  const dollars = hasNoPrice(side.token, value) ? Number.NaN : worth
  return (
    <View style={styles.box}>
      <View style={[styles.line, styles.tall, isAmountFirst && styles.packed]}>
        <Text style={styles.title}>{title}</Text>
        {titleControl}
      </View>
      <View style={[line, styles.tall]}>
        {tokenField}
        <Amount {...props} />
      </View>
      <View style={line}>
        <Balance {...props} />
        <Text
          numberOfLines={1}
          style={[styles.foot, styles.dollars, loss ? styles.loss : null, valueLoading && styles.dimmed]}
        >
          {loss ? `${formatUsdValue(dollars)} (${loss})` : formatUsdValue(dollars)}
        </Text>
      </View>
    </View>
  )
}

function Amount(props: AmountBoxProps) {
  const {title, value, valueText, onValueChange, isAmountFirst, inSufficient, disabled, testID} = props
  const {styles, colors2024} = useTheme2024({getStyle})
  // Typed text stays exactly as it is, since formatting it would change what the person is typing.
  // A valueText replaces the formatted amount even if it is empty, and an empty value is formatted
  // as 0.
  const text = onValueChange ? value : (valueText ?? formatTokenAmount(value || 0))
  const fontSize = useAmountFontSize(text)
  // The order matters, as later styles win: short replaces the colour in amount. In plain text,
  // muted comes later still, so an empty value is grey even with inSufficient set.
  const look = [styles.amount, {fontSize}, !isAmountFirst && styles.atRight, inSufficient && styles.short]
  if (!onValueChange) {
    return (
      <Text
        testID={testID}
        allowFontScaling={false}
        numberOfLines={1}
        style={[look, !value && styles.muted, props.valueLoading && styles.dimmed]}
      >
        {text}
      </Text>
    )
  }
  return (
    <NumericInput
      testID={testID}
      aria-label={title}
      allowFontScaling={false}
      value={value}
      onChangeText={onValueChange}
      keyboardType="decimal-pad"
      inputMode="decimal"
      spellCheck={false}
      placeholder="0"
      placeholderTextColor={colors2024['neutral-foot']}
      editable={!disabled}
      contextMenuHidden={disabled}
      style={[look, styles.field]}
    />
  )
}

/**
 * Shows a skeleton while the balance loads, and otherwise the amount in the record.
 */
function Balance({side: {token, record, isLoading, isError}, inSufficient}: AmountBoxProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // Without a record, a dash says that the balance of a chosen token is unknown or that reading
  // failed. With no token and no error there is nothing to read, so it is 0.
  const unread = token || isError ? '-' : '0'
  return (
    <View style={styles.balance}>
      <WalletIcon color={colors2024[inSufficient ? 'red-default' : 'neutral-foot']} />
      {isLoading ? (
        <Skeleton width={60} height={18} style={styles.skeleton} />
      ) : (
        <Text numberOfLines={1} style={[styles.foot, inSufficient && styles.short]}>
          {record ? formatTokenAmount(tokenAmountBn(record)) : unread}
        </Text>
      )}
    </View>
  )
}

/**
 * In amount, flex 1 with minWidth 0 lets a long number shrink within its line rather than push the
 * token field out.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  box: {gap: 6, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 18},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  mirrored: {flexDirection: 'row-reverse'},
  tall: {minHeight: 44},
  packed: {justifyContent: 'flex-start'},
  title: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  amount: {...roundedFont(28, '700', 36), flex: 1, minWidth: 0, color: colors2024['neutral-title-1']},
  field: {height: 44, padding: 0},
  atRight: {textAlign: 'right'},
  muted: {color: colors2024['neutral-foot']},
  short: {color: colors2024['red-default']},
  dollars: {color: colors2024['neutral-body']},
  loss: {color: colors2024[isLight ? 'red-dark' : 'red-default']},
  skeleton: {backgroundColor: colors2024['neutral-line']},
  dimmed: {opacity: 0.5},
  balance: {flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: 220, flexShrink: 1},
  foot: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-body']},
}))
