/*
 * Reports copy trading actions to analytics under one category, without waiting for the outcome.
 */
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'

type Action = 'ListClickBuy' | 'EnterTokenPage' | 'TokenClickBuy' | 'TokenClickSell' | 'LinkToX'

export function copyTradingEvent(action: Action) {
  void matomoRequestEvent({category: 'CopyTrading', action: `CopyTrading_${action}`})
}
