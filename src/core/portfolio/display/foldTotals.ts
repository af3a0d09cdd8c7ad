import type {BigNumber} from 'bignumber.js'
import {formatNetworth} from '@/core/foundation/format/numbers'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {DisplayedPortfolio} from '../defi/DisplayedPortfolio'
import type {ProjectFields} from '../defi/DisplayedProject'
import {sumOf} from '../sumOf'

type Positions = readonly DisplayedPortfolio[]

/** A position that is in debt counts as 0. */
export function getDisplayedPortfolioUsdValue(positions: Positions): BigNumber
export function getDisplayedPortfolioUsdValue(positions?: Positions): BigNumber | undefined
export function getDisplayedPortfolioUsdValue(positions?: Positions): BigNumber | undefined {
  return positions && sumOf(positions, position => Math.max(position._sumTokenRealUsdValue, 0))
}

/** The value of the projects that count in the balance, as text. `totalUsdValue` is that of several addresses. */
export function getAllDefiCount(projects: readonly (ProjectFields & {totalUsdValue?: number})[]): string {
  const counted = projects.filter(project => !project._isExcludeBalance)
  const total = sumOf(counted, project => project.totalUsdValue ?? getDisplayedPortfolioUsdValue(project._portfolios))
  return formatNetworth(total.toNumber())
}

/** The value of the tokens that count in the balance, as text. */
export function getTotalFoldToken(tokens: readonly TaggedToken[]): string {
  return formatNetworth(sumOf(tokens, token => (token._isExcludeBalance ? 0 : token._usdValue)).toNumber())
}

export function getAllNftCount(nfts: readonly {amount: number}[]): number {
  return nfts.reduce((count, {amount}) => count + amount, 0)
}
