import type {BridgeQuoteQuery} from '@/core/foundation/api/records/bridge'
import {stats} from '@/core/foundation/reports/stats'

export type QuoteStatus = 'success' | 'none' | 'fail'

/** Tells the statistics what came of asking for quotes, or for the transaction of one. */
export function reportQuoteResult(query: BridgeQuoteQuery, status: QuoteStatus, more?: Record<string, string>) {
  stats.report('bridgeQuoteResult', {
    aggregatorIds: query.aggregator_id,
    fromChainId: query.from_chain_id,
    fromTokenId: query.from_token_id,
    toTokenId: query.to_token_id,
    toChainId: query.to_chain_id,
    status,
    ...more,
  })
}
