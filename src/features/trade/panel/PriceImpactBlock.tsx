/*
 * Judges the value lost in a trade through tokenPriceImpact and shows one of three results: a
 * sentence if the loss cannot be told, nothing if it need not be shown, or a red percentage with a
 * warning under it. Pressing the percentage asks the owner to show or hide the figures behind it.
 * No state is kept here, so both folds are steered by props.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {hasNoPrice, tokenPriceImpact} from '@/core/trade/tokenPriceImpact'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DetailRow, FoldingValue} from './DetailRow'
import {DottedRule} from './FoldHeader'
import {getPanelStyles} from './getPanelStyles'

/** Amounts are in whole tokens. */
export interface TradedAmounts {
  fromToken?: TokenItem
  toToken?: TokenItem
  amount?: string | number
  toAmount?: string | number
}

interface PriceImpactBlockProps {
  trade: TradedAmounts
  /** More lines of the panel follow. */
  isUnfolded: boolean
  /**
   * Governs only the three lines of payment, receipt and difference; the warning sentence stays
   * either way. The owner has to flip it in `onToggle`, or a press changes nothing.
   */
  showsBreakdown: boolean
  onToggle: () => void
}

/** Warns of a trade that loses much of its value, or may do so unseen. It shows nothing for any other. */
export function PriceImpactBlock({trade, isUnfolded, showsBreakdown, onToggle}: PriceImpactBlockProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const panel = useTheme2024({getStyle: getPanelStyles}).styles
  const {fromToken, toToken, amount, toAmount} = trade
  const impact = tokenPriceImpact(fromToken, toToken, amount, toAmount)
  // Stands before the `showLoss` test because this result is a plain string without figures, and
  // the code after it reads fields of an object.
  if (impact === 'unknown') {
    // Names a single token: the one paid if it lacks a price, otherwise the one received, without
    // testing that one. If both lack a price, the one paid is named.
    const token = getTokenSymbol(hasNoPrice(fromToken, amount) ? fromToken : toToken)
    return <Text style={[panel.warning, styles.unknown]}>{t('page.bridge.loss-unknown', {token})}</Text>
  }
  // Covers a missing result as well as a loss that is not to be shown.
  if (!impact?.showLoss) return null

  // Each line is also its own React key, so the three must differ. The labels in front see to that
  // even where the amounts are equal.
  const breakdown = [
    `${t('page.bridge.est-payment')} ${amountText(amount, fromToken)} ≈ ${impact.fromUsd}`,
    `${t('page.bridge.est-receiving')} ${amountText(toAmount, toToken)} ≈ ${impact.toUsd}`,
    `${t('page.bridge.est-difference')} ${impact.lossUsd}`,
  ]
  return (
    <View>
      <DetailRow label={t('page.bridge.price-impact')} aria-expanded={showsBreakdown} onPress={onToggle}>
        <FoldingValue text={`-${impact.diff}%`} isOpen={showsBreakdown} isAlarming />
      </DetailRow>
      <View style={styles.notes}>
        {showsBreakdown && (
          <View style={styles.breakdown}>
            {breakdown.map(line => (
              <Text key={line} style={styles.line}>
                {line}
              </Text>
            ))}
          </View>
        )}
        <Text style={panel.warning}>{t('page.bridge.loss-tips', {usd: impact.lossUsd})}</Text>
        {isUnfolded && <DottedRule />}
      </View>
    </View>
  )
}

/**
 * A missing amount and an empty string both fall back to 0, so the breakdown has a number in each
 * line.
 */
function amountText(amount: TradedAmounts['amount'], token: TokenItem | undefined): string {
  return `${formatTokenAmount(amount || 0)} ${getTokenSymbol(token)}`
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  notes: {gap: 10},
  unknown: {marginVertical: 10},
  breakdown: {
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors2024['red-light-2'],
    backgroundColor: colors2024['red-light-1'],
  },
  line: {...roundedFont(13, '500', 18), color: colors2024['neutral-title-1']},
}))
