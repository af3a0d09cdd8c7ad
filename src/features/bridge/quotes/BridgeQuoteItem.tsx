/*
 * Turns a bridge quote into the props of the shared trade QuoteCard. Amount, gas cost and duration
 * are formatted here, while the ranking results isBestQuote and gap come ready from the caller and
 * are passed on as they are. A press hands the whole quote back through onChoose; the component
 * keeps no state of its own.
 */
import {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import type {BridgeQuote} from '@/core/bridge/quotes/BridgeQuote'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatTokenAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import {QuoteCard, QuoteCost} from '@/features/trade/QuoteCard'
import {QuoteLogo} from '@/features/trade/QuoteLogo'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Made once at module level, so the icon components keep their identity between renders.
 */
const GasIcon = glyphIcon('fuel', {size: 14})
const ClockIcon = glyphIcon('clock', {size: 14})

interface BridgeQuoteItemProps {
  quote: BridgeQuote
  receiveToken: TokenItem
  isBestQuote: boolean
  /** How far it is from the best quote. */
  gap: string | undefined
  /**
   * Outlines the card and takes away its press handler, so onChoose cannot be called from it.
   */
  inSufficient: boolean
  onChoose: (quote: BridgeQuote) => void
}

/** One route: who offers it, what arrives, and what it takes in gas and time. */
export function BridgeQuoteItem({quote, receiveToken, isBestQuote, gap, inSufficient, onChoose}: BridgeQuoteItemProps) {
  const {t} = useTranslation()
  const color = useTheme2024().colors2024['neutral-foot']
  // The amount is shown as it is and also multiplied by the token's price for the value line: 2.5
  // at a price of 2 gives 5. A missing price counts as 0.
  const {aggregator, bridge, to_token_amount: amount} = quote
  // Divides by 60 and rounds up, so 61 reads as 2 and a short route does not read as 0.
  const duration = t('page.bridge.duration', {duration: Math.ceil(quote.duration / 60)})
  return (
    <QuoteCard
      logo={<QuoteLogo logo={aggregator.logo_url} bridgeLogo={bridge.logo_url} isLoading={quote.loading} />}
      name={aggregator.name}
      via={t('page.bridge.via-bridge', {bridge: bridge.name})}
      approvalTip={quote.shouldApproveToken ? t('page.bridge.need-to-approve-token-before-bridge') : undefined}
      receiveToken={receiveToken}
      amountText={formatTokenAmount(amount)}
      costs={
        <>
          <QuoteCost icon={<GasIcon color={color} />} text={formatUsdValue(quote.gas_fee.usd_value)} />
          <QuoteCost icon={<ClockIcon color={color} />} text={duration} />
        </>
      }
      valueText={`≈ ${formatUsdValue(new BigNumber(amount).times(receiveToken.price || 0))}`}
      isBest={isBestQuote}
      gap={gap}
      isOutlined={inSufficient}
      onPress={inSufficient ? undefined : () => onChoose(quote)}
    />
  )
}
