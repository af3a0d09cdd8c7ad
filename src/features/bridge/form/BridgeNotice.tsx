/*
 * Chooses between a token recommendation and the general trade notice. The recommendation comes
 * first and hides any error for as long as it stands.
 */
import {useTranslation} from 'react-i18next'
import type {BridgeForm} from '@/core/bridge/form/useBridge'
import {RecommendFromToken} from '@/features/trade/RecommendFromToken'
import {TradeNotice} from '@/features/trade/TradeNotice'

/** Says why the form has nothing to sign, or proposes a token that has a route. */
export function BridgeNotice({form, buildError}: {form: BridgeForm; buildError: Error | null}) {
  const {t} = useTranslation()
  const {pay, receive, noQuote, recommendFromToken} = form
  if (recommendFromToken) {
    return <RecommendFromToken token={recommendFromToken} onOk={form.fillRecommendFromToken} />
  }
  // A failed read of either token counts the same as a failed quote, and one retry serves them
  // all. The text about a missing quote is passed only when the form says that there is none.
  return (
    <TradeNotice
      hasFailedRead={pay.isError || receive.isError || form.quoteFailed}
      isMiscounted={pay.isMiscounted || receive.isMiscounted}
      error={buildError}
      isReading={form.quoteLoading}
      onRetry={form.retry}
      noQuoteText={noQuote ? t('page.bridge.no-quote-found') : undefined}
    />
  )
}
