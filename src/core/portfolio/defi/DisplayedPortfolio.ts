import type {PortfolioItem} from '@/core/foundation/api/records/protocols'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {bySignedValue} from './bySignedValue'
import {changePercent} from './changePercent'

/** US dollars by the token's own id. */
export type TokenPrices = Readonly<Record<string, number>>

export function positionId({pool, position_index}: PortfolioItem): string {
  return `${pool.id}${position_index ?? ''}`
}

/** One position in a DeFi project, as screens show it. */
export class DisplayedPortfolio {
  id: string
  name: string
  _originPortfolio: PortfolioItem
  _tokenDict: Record<string, DisplayedToken>
  _tokenList: DisplayedToken[]
  /** Debts count against it. */
  _sumTokenRealUsdValue: number
  netWorth: number
  _netWorth: string

  // Only a comparison changes these.
  netWorthChange = 0
  _netWorthChange = '-'
  _changePercentStr = ''
  _historyPatched = false

  constructor(position: PortfolioItem) {
    const tokens = (position.asset_token_list ?? []).map(token => new DisplayedToken(token))
    this.id = positionId(position)
    this.name = position.name
    this._originPortfolio = position
    this._tokenDict = Object.fromEntries(tokens.map(token => [token.id, token]))
    this._tokenList = Object.values(this._tokenDict).sort((a, b) => bySignedValue(a._realUsdValue, b._realUsdValue))
    this._sumTokenRealUsdValue = tokens.reduce((sum, token) => sum + token._realUsdValue, 0)
    this.netWorth = position.stats?.net_usd_value ?? tokens.reduce((sum, token) => sum + token._usdValue, 0)
    this._netWorth = formatUsdValue(this.netWorth)
  }

  /** Compares with an earlier state of the same position. Without earlier tokens, all of it is new. */
  patchHistory({asset_token_list, stats}: Pick<PortfolioItem, 'asset_token_list' | 'stats'>) {
    const earlierTokens = asset_token_list ?? []
    for (const earlier of earlierTokens) {
      const token = this._tokenDict[earlier.id + earlier.chain]
      token?.patchHistory(earlier)
      this.netWorthChange += token?._realUsdValueChange ?? 0
    }
    this.compareOtherTokens(token => token.patchHistory({amount: 0, price: 0}))

    const statedNetWorth = earlierTokens.length ? stats?.net_usd_value : 0
    if (statedNetWorth !== undefined) this.netWorthChange = this.netWorth - statedNetWorth
    this.afterHistoryPatched(statedNetWorth ?? this.netWorth - this.netWorthChange)
  }

  /** Compares with what the same tokens were worth at earlier prices, unless a comparison was made already. */
  patchPrice(earlierPrices: TokenPrices) {
    if (this._historyPatched) return
    this.compareOtherTokens(token => token.patchPrice(earlierPrices[token._tokenId]))
    this.netWorthChange = Math.min(this.netWorthChange, this.netWorth)
    this.afterHistoryPatched(this.netWorth - this.netWorthChange)
  }

  afterHistoryPatched(previousNetWorth: number) {
    this._netWorthChange = formatUsdValue(Math.abs(this.netWorthChange))
    this._changePercentStr = changePercent(previousNetWorth, this.netWorth)
    this._historyPatched = true
  }

  /** Compares the tokens that have not been compared yet, and counts their changes. */
  private compareOtherTokens(compare: (token: DisplayedToken) => void) {
    for (const token of this._tokenList.filter(token => !token._historyPatched)) {
      compare(token)
      this.netWorthChange += token._realUsdValueChange ?? 0
    }
  }
}
