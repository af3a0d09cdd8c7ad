import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {aggregatorsQuery, useAggregatorsList} from '@/core/trade/bridgeLists'
import {useQuoteRun} from '@/core/trade/form/useQuoteRun'
import type {TradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {
  type BridgeQuestion,
  type BridgeQuote,
  QUOTE_LIFE_MS,
  rankRoutes,
  routeOf,
  tokenIdsOf,
} from '../quotes/BridgeQuote'
import {getBridgeQuotes, type RunFacts} from '../quotes/getBridgeQuotes'

const QUIET_MS = 300

/** Asks every aggregator, and selects the best route unless the person has picked one. An incomplete form has no question. */
export function useBridgeQuotes(question: BridgeQuestion | undefined, refresh: TradeRefresh) {
  const aggregators = useQuery(aggregatorsQuery)
  const aggregatorIds = useAggregatorsList().map(({id}) => id)
  const pair = question && JSON.stringify([question.account.address, tokenIdsOf(question)])

  const run = useQuoteRun<BridgeQuote, RunFacts | undefined>({
    subject: question && aggregatorIds.length ? [pair, question.amount] : undefined,
    terms: [question?.slippage, aggregatorIds],
    refresh,
    quietMs: () => QUIET_MS,
    expiryMs: QUOTE_LIFE_MS,
    keyOf: routeOf,
    ask: async (show, signal) => question && getBridgeQuotes({question, aggregatorIds, show, signal}),
  })
  const [pickedRoute, pickRoute] = usePickedRoute(pair)
  const best = question && rankRoutes(run.entries, question, true).credible[0]
  const selected = run.entries.find(quote => routeOf(quote) === pickedRoute) ?? best
  const lacksAggregators = aggregators.isError && !aggregators.data

  return {
    quoteList: run.list,
    quoteLoading: run.isQuoting || (question !== undefined && aggregators.isLoading),
    /** There is no quote because reads have failed. */
    quoteFailed: lacksAggregators || Boolean(run.error || run.facts?.hasFailed),
    hasEnded: run.hasEnded,
    /** There are routes, but none that the wallet would choose by itself. */
    awaitsChoice: !selected && run.entries.length > 0,
    recommendFromToken: run.facts?.recommendFromToken,
    /** During a refresh it is still that of the last run, and must not be signed. */
    selectedBridgeQuote: selected,
    isBestQuote: selected === best,
    setSelectedBridgeQuote: (quote: BridgeQuote) => pickRoute(routeOf(quote)),
    retry() {
      if (lacksAggregators) void aggregators.refetch()
      refresh.again()
    },
  }
}

/** The person picks a route, not its figures: it lasts while the pair does, and each run quotes it anew. */
function usePickedRoute(pair: string | undefined) {
  const [picked, setPicked] = useState<{pair: string | undefined; route: string}>()
  if (picked && picked.pair !== pair) setPicked(undefined)
  return [picked?.route, (route: string) => setPicked({pair, route})] as const
}
