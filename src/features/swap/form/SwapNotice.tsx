import {useTranslation} from 'react-i18next'
import type {SwapForm} from '@/core/swap/form/useTokenPair'
import {tokenAmountBn} from '@/core/trade/tokenAmounts'
import {TradeNotice} from '@/features/trade/TradeNotice'

/** Says why the form has nothing to sign, where the person cannot see that for themselves. */
export function SwapNotice({form, buildError}: {form: SwapForm; buildError: Error | null}) {
  const {t} = useTranslation()
  const {pay, receive, question, refresh} = form
  const holdsPayToken = question && tokenAmountBn(question.payToken).gt(0)
  return (
    <TradeNotice
      hasFailedRead={pay.isError || receive.isError || form.quoteFailed}
      isMiscounted={pay.isMiscounted || receive.isMiscounted}
      error={form.quoteError ?? buildError}
      isReading={form.quoteLoading}
      onRetry={refresh.again}
      noQuoteText={holdsPayToken && form.noQuote ? t('page.swap.no-quote-found') : undefined}
    />
  )
}
