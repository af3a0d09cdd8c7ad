/*
 * Adds up what an owner has, chain by chain, and tells which chains the owner has used. The total
 * joins token holdings with the net value of protocol positions, after the request's exclusions.
 * The net worth curve calls the same total, so both start from one figure.
 */
import type {Address} from 'viem'
import type {TotalBalance} from '@/core/foundation/api/records/balances'
import type {ChainRef} from '@/core/foundation/api/records/chains'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {netValueOf, readProtocols} from '../portfolio/protocols'
import {type Holding, readHoldings} from '../tokens'
import {findOwner, type World} from '../World'
import {chainItem} from './chains'

export function balanceEndpoints(world: World): Endpoints {
  const usedChains = async (owner: Address): Promise<ChainRef[]> => {
    const activities = await Promise.all(world.chains.map(chain => chain.activity.of(owner)))
    // The results keep the order of the chains, so the index pairs a chain with its own activity.
    // A chain without activity is left out.
    return world.chains.filter((_, index) => activities[index]?.length).map(chain => chainItem(world, chain))
  }
  return {
    'GET /v1/user/total_balance': args => readTotal(world, args),
    'POST /v2/user/total_balance': args => readTotal(world, args),
    'GET /v1/user/used_chain_list': async args => usedChains(await findOwner(world, args)),
    'GET /v1/engine/addr/used_chain_list': args => usedChains(args.address('id')),
  }
}

export async function readTotal(world: World, args: Arguments): Promise<TotalBalance> {
  const owner = await findOwner(world, args)
  const included = args.texts('included_token_uuids')
  const excluded = args.texts('excluded_token_uuids')
  const excludedProtocols = args.texts('excluded_protocol_ids')
  const counts = ({chain, id, is_core}: Holding) => {
    const key = `${chain}:${id}`
    // Exclusion wins over everything. With is_core set, a token that is not core counts only if
    // its chain:id key is among the included ones; without the flag, the included list has no
    // effect.
    return !excluded.includes(key) && (is_core || !args.flag('is_core') || included.includes(key))
  }
  const chains = world.chains.filter(({serverId}) => !args.texts('excluded_chain_ids').includes(serverId))
  const list = await Promise.all(
    chains.map(async chain => {
      const counted = (await readHoldings(world, chain, owner)).filter(counts)
      const protocols = (await readProtocols(world, chain, owner)).filter(({id}) => !excludedProtocols.includes(id))
      // The first activity in the index gives the birth time; a chain without any says null.
      const [first] = await chain.activity.of(owner)
      return {
        id: chain.serverId,
        community_id: chain.id,
        name: chain.name,
        logo_url: logoUrl(world, chain.coin.symbol),
        usd_value: sumValues(counted) + netValueOf(protocols),
        born_at: first?.time ?? null,
      }
    }),
  )
  // Summed from the list itself, so the total always matches the chains shown. Excluded chains are
  // in neither.
  return {total_usd_value: sumValues(list), chain_list: list}
}

export const sumValues = (items: readonly {usd_value: number}[]) =>
  items.reduce((sum, {usd_value}) => sum + usd_value, 0)
