import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {getCHAIN_ID_LIST} from '@/core/foundation/chains/chainRegistry'
import {groupBy, largestFirst} from '@/core/foundation/lists'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {DisplayedToken, type TokenItemInput} from '@/core/foundation/tokens/DisplayedToken'
import type {DisplayLists} from '@/core/preferences/preferenceStore'
import {DisplayedProject} from '../defi/DisplayedProject'
import {tagTokenList} from './tagTokens'

/** The tokens of one address as lists show them: tagged, the most valuable first. */
export function buildTokenList(items: readonly TokenItem[], settings: DisplayLists): TaggedToken[] {
  const wallet = new DisplayedProject({id: 'Wallet', name: 'Wallet'})
  const tokensByChain = groupBy(items, item => item.chain)
  setWalletTokens(wallet, tokensByChain)
  return filterDisplayToken(tagTokenList(sortWalletTokens(wallet), settings))
}

/** Makes each chain one position of the project, in place of the one that it had. */
export function setWalletTokens(project: DisplayedProject, tokensByChain: ReadonlyMap<ChainServerId, TokenItem[]>) {
  const update_at = project._serverUpdatedAt
  project.setPortfolios(
    [...tokensByChain].map(([id, asset_token_list]) => ({name: id, pool: {id}, asset_token_list, update_at})),
  )
}

export function sortWalletTokens(project: DisplayedProject): DisplayedToken[] {
  const tokens = project._portfolios.flatMap(position => position._tokenList)
  return largestFirst(tokens, token => token._usdValue)
}

/** Leaves out the tokens of chains that the wallet does not know. */
export function filterDisplayToken<Token extends {chain: ChainServerId}>(tokens: readonly Token[]): Token[] {
  const chains = getCHAIN_ID_LIST()
  return tokens.filter(token => chains.has(token.chain))
}

export function ensureAbstractPortfolioToken(token: TokenItemInput | TaggedToken): DisplayedToken {
  if (token instanceof DisplayedToken) return token
  // The `id` of a tagged copy has the chain appended already.
  return new DisplayedToken('_tokenId' in token ? {...token, id: token._tokenId} : token)
}
