/*
 * Turns a page's request to watch a token into the tokens that a person could add. The address is
 * taken out of the request first, then looked up on the site's testnet or through the token
 * search, and each token found is checked for an obstacle. A look-up that fails rejects the whole
 * call.
 */
import {customTestnetService, dappService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChain, isTestnet} from '@/core/foundation/chains/findChain'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import {customTestnetTokenToTokenItem} from '@/core/foundation/tokens/convertTokens'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokensMeantBy} from '@/core/foundation/tokens/tokensMeantBy'
import {isTokenPicked} from '@/core/portfolio/tokens/useManageTokenList'
import type {TextIn} from '@/i18n'

export interface WatchedToken {
  token: TokenItem
  /** Why it cannot be added. */
  obstacle?: TextIn<'page.addToken'>
}

/** All that is taken from a page's request: it could lie about the symbol, the decimals and the picture. */
export function watchedAddressOf(params: unknown): string | undefined {
  // Params that are no array give `false` here, which ends as undefined like any other malformed
  // request.
  const request: unknown = Array.isArray(params) && params[0]
  const address = isRecord(request) && isRecord(request.options) && request.options.address
  return typeof address === 'string' && isValidHexAddress(address) ? address : undefined
}

/** The token at a contract address, once for each chain that has one there, with the owner's balance. */
export async function findWatchedToken(owner: string, origin: string, address: string): Promise<WatchedToken[]> {
  const tokens = await readTokens(owner, origin, address)
  // The checks run side by side, and the results keep the order of the tokens.
  return Promise.all(tokens.map(async token => ({token, obstacle: await findObstacle(token)})))
}

async function readTokens(owner: string, origin: string, address: string): Promise<TokenItem[]> {
  // The chain comes from the site's stored record. A site without one is served by the search
  // below.
  const chain = findChain({enum: dappService.getDapp(origin)?.chainId})
  if (chain?.isTestnet) {
    const token = await customTestnetService.getToken({chainId: chain.id, address: owner, tokenId: address})
    // On a testnet there is one result at most, from that chain alone.
    return [customTestnetTokenToTokenItem(token)]
  }
  return tokensMeantBy(address, await openapi.searchToken(owner, address, undefined, true))
}

async function findObstacle(token: TokenItem): Promise<WatchedToken['obstacle']> {
  const isAdded = await isTokenPicked(new DisplayedToken(token))
  // Testnet tokens are settled first, so `is_core` has no say for them.
  if (isTestnet(token.chain)) return isAdded ? 'hasAdded' : undefined
  // This goes before the test of `isAdded`: a core token that is already picked reports
  // "tokenSupported", not "tokenCustomized".
  if (token.is_core) return 'tokenSupported'
  return isAdded ? 'tokenCustomized' : undefined
}
