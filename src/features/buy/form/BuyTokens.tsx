/*
 * Draws the two halves of the buy form: an editable amount with its currency on top, and the
 * expected token amount with its dollar value below. Nothing is stored here. Both boxes read the
 * one BuyForm that comes in as a prop and hand each change back to it through its callbacks, so
 * the receive box follows the pay box only by way of the form's active quote and loading flag. The
 * round arrow between them is decoration, hidden from screen readers.
 */
import {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import {TextInput, View} from 'react-native'
import type {BuyForm} from '@/core/buy/useBuy'
import {formatTokenAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import {useAmountFontSize} from '@/features/trade/useAmountFontSize'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BuyTokenSelect} from './BuyTokenSelect'
import {SelectCurrency} from './SelectCurrency'

const DownIcon = glyphIcon('chevronsDown', {size: 22})
const CIRCLE = 45
/**
 * The space left between the two boxes once the circle is laid over them. The circle's vertical
 * margin is (8 - 45) / 2 = -18.5 on each side, so it takes up 45 - 37 = 8 in the layout and
 * overlaps each box by 18.5.
 */
const GAP = 8

interface BuyTokensProps {
  form: BuyForm
  address: string | undefined
}

/** What is paid, above what is received for it. */
export function BuyTokens({form, address}: BuyTokensProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View>
      <PayBox form={form} />
      <View aria-hidden style={styles.circle}>
        <DownIcon color={colors2024['neutral-foot']} />
      </View>
      <ReceiveBox form={form} address={address} />
    </View>
  )
}

/**
 * The input is controlled: typed text goes to form.onPayMountChange, and what shows is whatever
 * form.amount then holds. System font scaling is off because the font size is already worked out
 * from the text.
 */
function PayBox({form}: {form: BuyForm}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const fontSize = useAmountFontSize(form.amount)
  const title = t('page.buy.youWillPay')
  return (
    <View style={styles.box}>
      <Text style={styles.label}>{title}</Text>
      <View style={styles.line}>
        <TextInput
          testID="pay-amount"
          aria-label={title}
          value={form.amount}
          onChangeText={form.onPayMountChange}
          keyboardType="decimal-pad"
          inputMode="decimal"
          allowFontScaling={false}
          placeholder="0"
          placeholderTextColor={colors2024['neutral-foot']}
          style={[styles.amount, styles.field, {fontSize}]}
        />
        <SelectCurrency value={form.currency} onSelect={form.switchCurrency} />
      </View>
    </View>
  )
}

function ReceiveBox({form, address}: BuyTokensProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // While loading, skeletons replace both the amount and its dollar value, but the token selector
  // stays usable.
  const {toToken, loading} = form
  // Undefined while no quote is active. The dollar line then counts it as 0, as it does a missing
  // token price; with 0.5 of a token priced at 3000 it formats 1500.
  const amount = form.activeQuote?.token_amount
  const placeholder = form.noQuote ? t('page.buy.noQuotePlaceholder') : '0'
  // The font size below is derived from this final text, so a long placeholder is fitted just as a
  // long number is.
  const text = amount ? formatTokenAmount(amount, 6) : placeholder
  const fontSize = useAmountFontSize(text)
  return (
    <View style={styles.box}>
      <Text style={styles.label}>{t('page.buy.youWillReceive')}</Text>
      <View style={styles.line}>
        {loading ? (
          <CustomSkeleton style={styles.amountSkeleton} />
        ) : (
          <Text
            testID="receive-amount"
            allowFontScaling={false}
            numberOfLines={1}
            style={[styles.amount, !amount && styles.muted, {fontSize}]}
          >
            {text}
          </Text>
        )}
        <BuyTokenSelect token={toToken} address={address} onTokenChange={form.onToTokenChange} />
      </View>
      {loading ? (
        <CustomSkeleton style={styles.dollarsSkeleton} />
      ) : (
        <Text numberOfLines={1} style={amount ? styles.strongLabel : styles.label}>
          {formatUsdValue(new BigNumber(amount ?? 0).times(toToken.price ?? 0))}
        </Text>
      )}
    </View>
  )
}

/**
 * The circle's zIndex keeps it above the boxes that it overlaps, the later one included.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {
    gap: 6,
    paddingHorizontal: 16,
    paddingVertical: 20,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  circle: {
    zIndex: 1,
    width: CIRCLE,
    height: CIRCLE,
    marginVertical: (GAP - CIRCLE) / 2,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CIRCLE / 2,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  line: {minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  strongLabel: {...roundedFont(14, '700', 18), color: colors2024['neutral-body']},
  amount: {...roundedFont(28, '700', 36), flex: 1, minWidth: 0, color: colors2024['neutral-title-1']},
  field: {height: 44, padding: 0, outlineStyle: 'solid', outlineWidth: 0},
  muted: {color: colors2024['neutral-foot']},
  amountSkeleton: {width: 120, height: 24, backgroundColor: colors2024['neutral-line']},
  dollarsSkeleton: {width: 40, height: 16, marginVertical: 1, backgroundColor: colors2024['neutral-line']},
}))
