import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {findChainByServerID, isTestnet} from '@/core/foundation/chains/findChain'
import {formatNetworth} from '@/core/foundation/format/numbers'
import {partition} from '@/core/foundation/lists'
import {isScamTokenForSelect} from '../tokens/lowValueTokens'
import {makeKeyForTokenItemMaybeWithOwner, type SelectorToken} from './SelectorToken'
import type {SelectorLists} from './selectorLists'

/** How much of the small tokens shows: their total, those with a value, or the worthless ones too. */
export type Unfolded = 'none' | 'small' | 'all'

export type SelectorRow =
  SelectorToken | {row: 'smallTokens'; total: string} | {row: 'scamTokens'; count: number; logoUrls: string[]}

export function selectorRows({list, foldTokensList}: SelectorLists, unfolded: Unfolded): readonly SelectorRow[] {
  if (!foldTokensList.length) return list
  const rows: SelectorRow[] = [...list, {row: 'smallTokens', total: formatNetworth(countedValue(foldTokensList))}]
  if (unfolded === 'none') return rows
  const [scams, others] = partition(foldTokensList, isScamTokenForSelect)
  if (unfolded === 'all' || !scams.length) return [...rows, ...others, ...scams]
  const logoUrls = scams.slice(0, 3).map(token => token.logo_url)
  return [...rows, ...others, {row: 'scamTokens', count: scams.length, logoUrls}]
}

export function keyOfRow(row: SelectorRow): string {
  return 'row' in row ? row.row : makeKeyForTokenItemMaybeWithOwner(row)
}

/** Without `supportChains` every chain is supported. So is one that the wallet does not know. */
export function isOnSupportedChain({chain}: SelectorToken, supportChains: readonly ChainEnum[] = []): boolean {
  const known = supportChains.length ? findChainByServerID(chain) : null
  return !known || supportChains.includes(known.enum)
}

/** Tokens on unsupported chains go last. A list of all chains leaves out the testnets that are not named as supported. */
export function bySupportedChains(
  tokens: readonly SelectorToken[],
  {supportChains, hasChainFilter}: {supportChains?: readonly ChainEnum[]; hasChainFilter: boolean},
): readonly SelectorToken[] {
  const [supported, others] = supportChains?.length
    ? partition(tokens, token => isOnSupportedChain(token, supportChains))
    : [[], tokens]
  return [...supported, ...(hasChainFilter ? others : others.filter(filterTestnetTokenItem))]
}

const filterTestnetTokenItem = ({chain}: SelectorToken) => !isTestnet(chain)

function countedValue(tokens: readonly SelectorToken[]): number {
  return tokens.reduce((sum, token) => sum + (token.isExcludeBalance ? 0 : token.amount * token.price || 0), 0)
}
