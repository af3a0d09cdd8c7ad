/*
 * Reads the tokens that an address holds, and single tokens by id. The lists come from the
 * holdings on each chain, read at the same time and joined chain by chain; the lookups by id read
 * the token itself, whether or not anybody holds it.
 */
import type {Endpoints} from '../Endpoint'
import {identityOf} from '../tokenIdentity'
import {findToken, readBalance, readHoldings, readToken, tokenItem} from '../tokens'
import {findChain, findChains, findOwner, type World} from '../World'

export function tokenEndpoints(world: World): Endpoints {
  return {
    'GET /v1/user/token_list': async args => {
      const owner = await findOwner(world, args)
      const lists = await Promise.all(findChains(world, args).map(chain => readHoldings(world, chain, owner)))
      return lists.flat().filter(({is_core}) => is_core || args.flag('is_all'))
    },
    'GET /v1/user/cache_token_list': async args => {
      const owner = await findOwner(world, args)
      // Covers all chains of the world and keeps tokens that are not core, whatever the request
      // says.
      return (await Promise.all(world.chains.map(chain => readHoldings(world, chain, owner)))).flat()
    },
    'GET /v1/token/list_by_uuids': async args => {
      const records = args.texts('uuids').map(async uuid => {
        // An id such as eth:0xab splits into the chain eth and the token 0xab. An unknown chain or
        // token adds nothing, so the answer can be shorter than the request and must be matched by
        // id, not by position.
        const [serverId, id = ''] = uuid.split(':')
        const chain = world.chains.find(chain => chain.serverId === serverId)
        const token = chain && (await readToken(chain, id))
        return token ? [tokenItem(world, chain, token)] : []
      })
      return (await Promise.all(records)).flat()
    },
    'GET /v1/user/token': async args => {
      const owner = await findOwner(world, args)
      const chain = findChain(world, args)
      const token = await findToken(chain, args.text('token_id'))
      // Unlike a list, it names the exchanges in the identity alone.
      const {cex_ids: _, ...item} = tokenItem(world, chain, token, await readBalance(chain, owner, token))
      return {...item, identity: identityOf(world, chain, token)}
    },
  }
}
