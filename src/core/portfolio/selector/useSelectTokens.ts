/*
 * Picks one of four sources for a token selector's query: the account's own tokens, a keyword
 * search, the swap list or the testnet tokens. The own and the remote hook both run on each
 * render, and the source decides which of them may load and whose result is returned. Tokens from
 * either side pass through the same filter by chain and exclusion and get the same marks from the
 * person's settings. Only the own tokens are then arranged by keyword.
 */
import {skipToken, useQuery} from '@tanstack/react-query'
import type {Account} from '@/core/accounts/Account'
import {findAccountByPriority} from '@/core/accounts/accountUtils'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {customTestnetService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {customTestnetTokenToTokenItem} from '@/core/foundation/tokens/convertTokens'
import {tokensMeantBy} from '@/core/foundation/tokens/tokensMeantBy'
import {useUserTokenSettings} from '../display/useUserTokenSettings'
import type {SyncedList} from '../sync/CachedList'
import type {SelectorToken, TokenSelectorType} from './SelectorToken'
import {arrangeOwnTokens, filterTokens, markTokens, type SelectorLists} from './selectorLists'
import {type TokensMap, useOwnTokens} from './useOwnTokens'

export interface TokenQuery {
  type: TokenSelectorType
  visible: boolean
  /** Null lists the tokens of the leading addresses together. */
  account: Account | null
  keyword: string
  /** Empty for all chains. */
  chainServerId: ChainServerId
  excludeTokens?: readonly string[]
  /** Lists what can be swapped to, not what the account holds. */
  listsSwapTokens?: boolean
  /** Lists the tokens of the networks that the person added. */
  isTestnetTab?: boolean
}

interface SelectedTokens extends SelectorLists {
  isLoading: boolean
  /** Present after a failure. The lists then hold what is still known. */
  onRetry?: () => void
}

const NO_TOKENS: readonly SelectorToken[] = []

/** What a token selector lists. */
export function useSelectTokens(query: TokenQuery): SelectedTokens {
  const source = sourceOf(query)
  // Hooks must run in the same order on each render, so the unused side is switched off instead of
  // skipped.
  const own = useOwnLists(query, query.visible && source === 'own')
  const remote = useRemoteList(query, source)
  return source === 'own' ? own : remote
}

/**
 * The keys also make up the `Source` type, so a source added here must also be chosen in
 * `sourceOf`.
 */
const REMOTE_SOURCES = {search: searchTokens, swapList: readSwapTokens, testnets: searchTestnetTokens}

type Source = 'own' | keyof typeof REMOTE_SOURCES

/**
 * The order decides: the testnet tab wins over a keyword, and a keyword wins over the swap list.
 * Sending with the keyword "usd" and no swap list gives 'own', where `arrangeOwnTokens` applies
 * the keyword.
 */
function sourceOf({type, keyword, listsSwapTokens, isTestnetTab}: TokenQuery): Source {
  if (isTestnetTab) return 'testnets'
  // Only what the account holds can be sent, but any token can be traded.
  if (keyword && type !== 'send') return 'search'
  return listsSwapTokens ? 'swapList' : 'own'
}

// None of these lists depends on `visible`: opening the sheet again must not work through thousands of tokens.
function useOwnLists({account, keyword, chainServerId, excludeTokens}: TokenQuery, enabled: boolean): SelectedTokens {
  const {tokensMap, status, retry} = useOwnTokens({address: account?.address.toLowerCase(), enabled})
  const marked = useMarkedTokens(useOwnedTokens(tokensMap, account), chainServerId, excludeTokens)
  const lists = arrangeOwnTokens(marked, keyword)
  return {
    ...lists,
    isLoading: status === 'pending' && !marked.length,
    onRetry: status === 'error' ? retry : undefined,
  }
}

function useOwnedTokens(tokensMap: TokensMap, account: Account | null): SelectorToken[] {
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const owners = account ? [account] : accounts
  return [...tokensMap].flatMap(([address, tokens]) => {
    // Several accounts can share one address. Picking one of them keeps its tokens from being
    // listed twice; an address without an owner here drops out.
    const ownerAccount = findAccountByPriority(owners.filter(owner => isSameAddress(owner.address, address)))
    return ownerAccount ? tokens.map(token => ({...token, ownerAccount})) : []
  })
}

function useMarkedTokens(tokens: readonly SelectorToken[], chainServerId: string, excludeTokens?: readonly string[]) {
  const {userTokenSettings} = useUserTokenSettings()
  return markTokens(filterTokens(tokens, {chainServerId, excludeTokens}), userTokenSettings)
}

function useRemoteList(query: TokenQuery, source: Source): SelectedTokens {
  const {visible, account, keyword, chainServerId, excludeTokens} = query
  // The whole question goes into the query key, so each address, keyword and chain has its own
  // cached answer. `excludeTokens` stays out, as it is applied afterwards and needs no new
  // request.
  const question = {address: account?.address, keyword, chainServerId}
  const {data, isLoading, isError, refetch} = useQuery({
    queryKey: ['selectorTokens', question, source],
    queryFn: source === 'own' ? skipToken : () => REMOTE_SOURCES[source](question),
    enabled: visible,
  })
  const list = useMarkedTokens(data?.items ?? NO_TOKENS, chainServerId, excludeTokens)
  // A testnet answer can succeed and still lack a part, so that also offers a retry while the
  // items that did come are shown.
  const hasFailed = isError || data?.isComplete === false
  return {list, foldTokensList: NO_TOKENS, isLoading, onRetry: hasFailed ? () => void refetch() : undefined}
}

interface Question {
  address: string | undefined
  keyword: string
  chainServerId: ChainServerId
}

/** Anybody can give a token any name, so a word finds only the tokens that the remote API vouches for. */
async function searchTokens({keyword}: Question): Promise<SyncedList<SelectorToken>> {
  // The search does not pass on the chain. `useMarkedTokens` narrows the answer to it later.
  const found = tokensMeantBy(keyword, await openapi.searchTokensV2({q: keyword}))
  // An address already names one exact token, so there the `is_core` condition is dropped. Lower
  // case lets an address in mixed case pass the check too.
  const items = isValidHexAddress(keyword.toLowerCase()) ? found : found.filter(token => token.is_core)
  return {items, isComplete: true}
}

async function readSwapTokens({address, chainServerId}: Question): Promise<SyncedList<SelectorToken>> {
  // An empty chain id becomes undefined here, and without an address nothing is requested.
  const items = address ? await openapi.getSwapTokenList(address, chainServerId || undefined) : []
  return {items, isComplete: true}
}

async function searchTestnetTokens({address, keyword, chainServerId}: Question): Promise<SyncedList<SelectorToken>> {
  if (!address) return {items: [], isComplete: true}
  const chain = findChain({serverId: chainServerId})
  // Without a chain the spread adds nothing, so the query has no `chainId` key at all.
  const query = {address, q: keyword, ...(chain && {chainId: chain.id})}
  const {tokens, isComplete} = await customTestnetService.getTokenList(query)
  return {items: tokens.map(customTestnetTokenToTokenItem), isComplete}
}
