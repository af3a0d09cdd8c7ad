/*
 * Finds tokens by address, name or symbol on the chains that a request selects, and describes each
 * with its identity. The user routes search on behalf of an owner and add balances, while the
 * general search has no owner and reads none. Filtering by is_core happens in the routes, after
 * the search.
 */
import {type Address, isAddress} from 'viem'
import type {TokenItemWithEntity} from '@/core/foundation/api/records/tokens'
import type {LocalChain} from '../../chain/LocalChain'
import {OPERATOR} from '../../chain/operator'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {identityOf} from '../tokenIdentity'
import {listTokenIds, readBalance, readToken, tokenItem} from '../tokens'
import {findChain, findChains, findOwner, type World} from '../World'

export function tokenSearchEndpoints(world: World): Endpoints {
  // Without an owner the balance is passed on as undefined, not as zero, and the operator stands
  // in as the holder whose tokens are searched.
  async function search(args: Arguments, owner?: Address): Promise<TokenItemWithEntity[]> {
    const lists = findChains(world, args).map(async chain => {
      // The operator has made every token that a chain starts with.
      const tokens = await findTokens(chain, args.optionalText('q') ?? '', owner ?? OPERATOR)
      return Promise.all(
        tokens.map(async token => ({
          ...tokenItem(world, chain, token, owner && (await readBalance(chain, owner, token))),
          identity: identityOf(world, chain, token),
        })),
      )
    })
    return (await Promise.all(lists)).flat()
  }
  return {
    'GET /v1/user/token_search': async args =>
      (await search(args, await findOwner(world, args))).filter(({is_core}) => is_core || args.flag('is_all')),
    'GET /v2/token/search': args => search(args),
    'GET /v1/wallet/swap_token_list': async args =>
      (await search(args, await findOwner(world, args))).filter(({is_core}) => is_core),
    'GET /v1/token/identity': async args => {
      const chain = findChain(world, args)
      return identityOf(world, chain, await readToken(chain, args.text('id')))
    },
  }
}

/** Any token by its address; by name or symbol those that everybody knows and those that the holder has met. */
async function findTokens(chain: LocalChain, query: string, holder: Address) {
  // In lowercase an address also passes isAddress when its mixed-case checksum would be wrong.
  const word = query.trim().toLowerCase()
  // An address is read directly, so it is found even if the holder has never met the token.
  const ids = isAddress(word) ? [word] : await listTokenIds(chain, holder)
  const tokens = await Promise.all(ids.map(id => readToken(chain, id)))
  // Symbol and name are matched as one text, so "abc my" finds the symbol ABC with the name My
  // Coin. An empty query matches all listed tokens.
  return tokens
    .filter(token => token !== undefined)
    .filter(({id, name, symbol}) => id === word || `${symbol} ${name}`.toLowerCase().includes(word))
}
