import {useTranslation} from 'react-i18next'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {formatAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import {gapInList, isUsable, type ListOrder, receivedAmount} from '@/core/swap/quotes/rankQuotes'
import type {SwapQuoteEntry} from '@/core/swap/quotes/SwapQuoteEntry'
import {DEX_ENUM} from '@/core/trade/dexes'
import {FailedQuoteCard, QuoteCard, QuoteCost} from '@/features/trade/QuoteCard'
import {QuoteLogo} from '@/features/trade/QuoteLogo'
import {useSwapBottomModalTips} from '@/features/trade/useSwapBottomModalTips'
import {sourceOf} from './sourceOf'

/** Units of gas from which a swap on Ethereum cannot be chosen. */
const TOO_MUCH_GAS = 2_000_000

interface DexQuoteItemProps {
  entry: SwapQuoteEntry
  /** The first of the list. */
  best: SwapQuoteEntry
  chain: ChainEnum
  order: ListOrder
  onChoose: (entry: SwapQuoteEntry) => void
}

/** The quote of one aggregator, or why it has none. */
export function DexQuoteItem({entry, best, chain, order, onChoose}: DexQuoteItemProps) {
  const {t} = useTranslation()
  const showTips = useSwapBottomModalTips()
  const {receiveToken, inSufficient} = order
  const {data, preExecResult: costs} = entry
  const {name, logo} = sourceOf(entry.name, receiveToken, t('page.swap.wrap-contract'))
  const source = {name, logo: <QuoteLogo logo={logo} isLoading={entry.loading} />}
  if (costs && !costs.isSdkPass) {
    return <FailedQuoteCard {...source} reason={t('page.swap.security-verification-failed')} />
  }
  if (!data?.toTokenAmount) return <FailedQuoteCard {...source} reason={t('page.swap.unable-to-fetch-the-price')} />

  const amount = receivedAmount(entry, receiveToken)
  const usd = formatUsdValue(amount.times(receiveToken.price || 0))
  const isGasTooHigh = chain === CHAINS_ENUM.ETH && (costs?.gasUsed ?? 0) >= TOO_MUCH_GAS
  const choose = isUsable(entry) && !inSufficient ? () => onChoose(entry) : undefined
  return (
    <QuoteCard
      {...source}
      approvalTip={costs?.shouldApproveToken ? t('page.swap.need-to-approve-token-before-swap') : undefined}
      receiveToken={receiveToken}
      amountText={formatAmount(amount)}
      costs={
        !inSufficient && (
          <QuoteCost text={t('page.swap.quoteGas', {usd: costs?.gasUsd ?? ''})} isTooHigh={isGasTooHigh} />
        )
      }
      valueText={entry.name === DEX_ENUM.WRAPTOKEN ? `≈ ${usd}` : t('page.swap.usd-after-fees', {usd})}
      isBest={entry === best}
      gap={gapInList(entry, best, order)}
      onPress={isGasTooHigh ? () => showTips(t('page.swap.gas-fee-too-high')) : choose}
    />
  )
}
