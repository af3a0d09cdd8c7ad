import type {ComplexProtocol, PortfolioItem} from '@/core/foundation/api/records/protocols'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {bySignedValue} from './bySignedValue'
import {changePercent} from './changePercent'
import {DisplayedPortfolio, positionId, type TokenPrices} from './DisplayedPortfolio'

type ProjectFacts = Pick<ComplexProtocol, 'id' | 'name'> & Partial<ComplexProtocol>

/** A DeFi project with the positions of one address, as screens show it. `produce` copies it: it has no # fields. */
export class DisplayedProject {
  id: string
  name: string
  chain: string | undefined
  site_url: string | undefined
  logo: string | undefined
  netWorth = 0
  _netWorth = '-'
  _intNetworth = ''
  _portfolioDict: Record<string, DisplayedPortfolio> = {}
  _portfolios: DisplayedPortfolio[] = []
  _rawPortfolios: readonly PortfolioItem[] | undefined
  /** Of the position that was updated longest ago, in seconds since the epoch. */
  _serverUpdatedAt = Math.ceil(Date.now() / 1000)

  // Only a comparison changes these.
  netWorthChange = 0
  _netWorthChange = '-'
  _netWorthChangePercent = ''
  _historyPatched = false

  // Only `tagProfiles` sets these.
  _isExcludeBalance?: boolean
  _isFold?: boolean
  _isManualFold?: boolean

  constructor(project: ProjectFacts, positions?: readonly PortfolioItem[], splitDuplicates = false) {
    this.id = project.id
    this.name = project.name
    this.chain = project.chain
    this.site_url = project.site_url
    this.logo = project.logo_url
    this._rawPortfolios = positions
    this.setPortfolios(positions, splitDuplicates)
  }

  /** A position replaces the one with its id, or with `splitDuplicates` stands beside it. */
  setPortfolios(positions?: readonly PortfolioItem[], splitDuplicates = false) {
    positions?.forEach((position, index) => {
      const portfolio = new DisplayedPortfolio(position)
      if (splitDuplicates && this._portfolioDict[portfolio.id]) portfolio.id += `_${index}`
      this.netWorth -= this._portfolioDict[portfolio.id]?.netWorth ?? 0
      this.netWorth += portfolio.netWorth
      this._netWorth = formatUsdValue(this.netWorth)
      this._intNetworth = this._netWorth
      this._portfolioDict[portfolio.id] = portfolio
      if (position.update_at < this._serverUpdatedAt) this._serverUpdatedAt = position.update_at
    })
    this._portfolios = Object.values(this._portfolioDict).sort((a, b) =>
      bySignedValue(a._sumTokenRealUsdValue, b._sumTokenRealUsdValue),
    )
  }

  /** Compares with earlier positions. With `fillMissing`, a position that was not among them counts as new. */
  patchHistory(previousPositions: readonly PortfolioItem[], fillMissing = false) {
    const missing = new Set(this._portfolios)
    for (const previous of previousPositions) {
      const portfolio = this._portfolioDict[positionId(previous)]
      if (!portfolio) continue
      missing.delete(portfolio)
      portfolio.patchHistory(previous)
      this.netWorthChange += portfolio.netWorthChange
    }
    for (const portfolio of fillMissing ? missing : []) {
      portfolio.patchHistory({})
      this.netWorthChange += portfolio.netWorthChange
    }
    this.afterHistoryPatched()
  }

  /** Compares with earlier prices, unless a comparison was made already. */
  patchPrice(earlierPrices: TokenPrices) {
    if (this._historyPatched) return
    for (const portfolio of this._portfolios.filter(portfolio => !portfolio._historyPatched)) {
      portfolio.patchPrice(earlierPrices)
      this.netWorthChange += portfolio.netWorthChange
    }
    this.afterHistoryPatched()
  }

  afterHistoryPatched() {
    this._netWorthChange = formatUsdValue(Math.abs(this.netWorthChange))
    this._netWorthChangePercent = changePercent(this.netWorth - this.netWorthChange, this.netWorth)
    this._historyPatched = true
  }
}

/** What a plain copy of a project has. */
export type ProjectFields = Omit<
  DisplayedProject,
  'setPortfolios' | 'patchHistory' | 'patchPrice' | 'afterHistoryPatched'
>
