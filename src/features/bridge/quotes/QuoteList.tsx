/*
 * Shows the bridge form's quotes in a sheet, ranked with or without the gas fee. The sort choice
 * lives here and goes both to the sheet, which changes it, and to Quotes, which ranks the routes
 * again on render. Picking a quote writes it into the form and then closes the sheet. When the
 * form has a question but no quotes, NoQuotes tells loading, failure and an empty result apart.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {BridgeForm} from '@/core/bridge/form/useBridge'
import {type BridgeQuote, bridgeQuoteEstimatedValueBn, rankRoutes, routeOf} from '@/core/bridge/quotes/BridgeQuote'
import {gapToBest} from '@/core/trade/form/quoteValues'
import {QuoteLoading} from '@/features/trade/QuoteLoading'
import {QuoteSheet} from '@/features/trade/QuoteSheet'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BridgeQuoteItem} from './BridgeQuoteItem'

const NoRouteIcon = glyphIcon('waypoints', {size: 40})
/**
 * Stands for four loading rows; the numbers serve as React keys.
 */
const PLACEHOLDERS = [0, 1, 2, 3]

interface QuoteListProps {
  form: BridgeForm
  visible: boolean
  onClose: () => void
}

/** The routes of all aggregators, from which the person can pick another than the best. */
export function QuoteList({form, visible, onClose}: QuoteListProps) {
  const [sortIncludeGasFee, setSortIncludeGasFee] = useState(true)

  // Stores the quote in the form before the sheet is told to close.
  function choose(quote: BridgeQuote) {
    form.setSelectedBridgeQuote(quote)
    onClose()
  }

  return (
    <QuoteSheet
      {...{visible, sortIncludeGasFee}}
      onClose={() => {
        // Closing from the sheet also puts the sort back to its starting value, which counts gas,
        // because the state outlives the sheet being hidden while this component stays mounted.
        setSortIncludeGasFee(true)
        onClose()
      }}
      loading={form.quoteLoading}
      onRefresh={form.refresh.again}
      onSortChange={setSortIncludeGasFee}
    >
      <Quotes form={form} sortIncludeGasFee={sortIncludeGasFee} onChoose={choose} />
    </QuoteSheet>
  )
}

interface QuotesProps {
  form: BridgeForm
  sortIncludeGasFee: boolean
  onChoose: (quote: BridgeQuote) => void
}

function Quotes({form, sortIncludeGasFee, onChoose}: QuotesProps) {
  const {question, quoteList} = form
  // Ranking needs the question and its receiving token, so without one nothing is drawn, not even
  // the placeholders.
  if (!question) return null
  if (!quoteList.length) return <NoQuotes form={form} />
  const {toToken: receiveToken} = question
  // Uses the same gas setting as the ranking below, so the gaps fit the order on screen.
  const worthOf = (quote: BridgeQuote) => bridgeQuoteEstimatedValueBn(quote, receiveToken, sortIncludeGasFee)
  const {credible, doubtful} = rankRoutes(quoteList, question, sortIncludeGasFee)
  // Undefined when no route is credible. Then no item is marked best and none gets a gap, though
  // the doubtful routes are still listed.
  const [best] = credible
  return [...credible, ...doubtful].map(quote => (
    <BridgeQuoteItem
      key={routeOf(quote)}
      {...{quote, receiveToken, onChoose}}
      isBestQuote={quote === best}
      gap={best && !doubtful.includes(quote) ? gapToBest(worthOf(quote), worthOf(best)) : undefined}
      inSufficient={form.inSufficient}
    />
  ))
}

function NoQuotes({form}: {form: BridgeForm}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // Comes before the failure check, so a retry shows placeholders even if an earlier failure is
  // still flagged. Quotes that have already arrived stay in sight during loading, since this
  // component is drawn for an empty list.
  if (form.quoteLoading) return PLACEHOLDERS.map(index => <QuoteLoading key={index} />)
  if (form.quoteFailed) return <LoadFailure onRetry={form.retry} style={styles.empty} />
  return (
    <View style={styles.empty}>
      <NoRouteIcon color={colors2024['neutral-foot']} />
      <Text style={styles.text}>{t('page.bridge.no-route-found')}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  empty: {alignItems: 'center', gap: 12, paddingTop: 120},
  text: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
}))
