import {groupBy, largestFirst} from '@/core/foundation/lists'
import {sumOf} from '../sumOf'
import type {ProjectFields} from './DisplayedProject'

/** The tokens that weigh most in all positions of a project together. A debt counts by its size. */
export function getTopFiveTokens({_portfolios}: Pick<ProjectFields, '_portfolios'>) {
  const tokens = _portfolios.flatMap(position => position._tokenList)
  const entries = [...groupBy(tokens, token => token.id).values()].map(same => {
    const [{id, symbol, logo_url}] = same
    return {id, symbol, logoUrl: logo_url, usdValue: sumOf(same, token => token._usdValue).toNumber()}
  })
  return largestFirst(entries, entry => entry.usdValue).slice(0, 5)
}
