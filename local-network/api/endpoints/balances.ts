import {type Address, formatUnits} from 'viem'
import type {CurvePoint, TotalBalance} from '@/core/foundation/api/records/balances'
import type {ChainRef} from '@/core/foundation/api/records/chains'
import type {Activity} from '../../chain/ActivityIndex'
import type {LocalChain} from '../../chain/LocalChain'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {type Holding, readHoldings, readToken} from '../tokens'
import {findOwner, type World} from '../World'
import {chainItem} from './chains'

const HOUR = 3600

export function balanceEndpoints(world: World): Endpoints {
  const usedChains = async (args: Arguments): Promise<ChainRef[]> => {
    const owner = args.address('id')
    const activities = await Promise.all(world.chains.map(chain => chain.activity.of(owner)))
    return world.chains.filter((_, index) => activities[index]?.length).map(chain => chainItem(world, chain))
  }
  return {
    'GET /v1/user/total_balance': args => readTotal(world, args),
    'POST /v2/user/total_balance': args => readTotal(world, args),
    'GET /v1/user/total_net_curve': args => readCurve(world, args),
    // No chain of the local network is an app.
    'GET /v1/user/complex_app_list': () => ({apps: []}),
    'GET /v1/user/used_chain_list': usedChains,
    'GET /v1/engine/addr/used_chain_list': usedChains,
  }
}

async function readTotal(world: World, args: Arguments): Promise<TotalBalance> {
  const owner = await findOwner(world, args)
  const included = args.texts('included_token_uuids')
  const excluded = args.texts('excluded_token_uuids')
  const counts = ({chain, id, is_core}: Holding) => {
    const key = `${chain}:${id}`
    return !excluded.includes(key) && (is_core || !args.flag('is_core') || included.includes(key))
  }
  const chains = world.chains.filter(({serverId}) => !args.texts('excluded_chain_ids').includes(serverId))
  const list = await Promise.all(
    chains.map(async chain => {
      const counted = (await readHoldings(world, chain, owner)).filter(counts)
      const [first] = await chain.activity.of(owner)
      return {
        id: chain.serverId,
        community_id: chain.id,
        name: chain.name,
        logo_url: logoUrl(world, chain.coin.symbol),
        usd_value: sumValues(counted),
        born_at: first?.time ?? null,
      }
    }),
  )
  return {total_usd_value: sumValues(list), chain_list: list}
}

/** Net worth at regular times, worked out backwards from the present balance and what moved since. */
async function readCurve(world: World, args: Arguments): Promise<CurvePoint[]> {
  const owner = await findOwner(world, args)
  const days = args.number('days', 1)
  const step = days > 1 ? HOUR : HOUR / 12
  const now = Math.floor(Date.now() / 1000)
  const holdings = await Promise.all(world.chains.map(chain => readHoldings(world, chain, owner)))
  const changes = (await Promise.all(world.chains.map(chain => readChanges(chain, owner)))).flat()
  const present = sumValues(holdings.flat().filter(({is_core}) => is_core))
  return Array.from({length: (days * 24 * HOUR) / step + 1}, (_, index) => {
    const timestamp = now - days * 24 * HOUR + index * step
    const since = sumValues(changes.filter(({time}) => time > timestamp))
    return {timestamp, usd_value: Math.max(0, present - since)}
  })
}

async function readChanges(chain: LocalChain, owner: Address) {
  const activities = await chain.activity.of(owner)
  return Promise.all(
    activities.map(async activity => ({time: activity.time, usd_value: await readChange(chain, owner, activity)})),
  )
}

async function readChange(chain: LocalChain, owner: Address, {from, fee, movements}: Activity) {
  const paid = from === owner ? -Number(formatUnits(fee, 18)) * chain.coin.price : 0
  const moved = await Promise.all(
    movements.map(async ({token: id = chain.serverId, from, to, amount, piece}) => {
      if (from === to || piece !== undefined || (from !== owner && to !== owner)) return 0
      const token = await readToken(chain, id)
      if (!token?.isCore) return 0
      return Number(formatUnits(amount, token.decimals)) * token.price * (to === owner ? 1 : -1)
    }),
  )
  return moved.reduce((sum, value) => sum + value, paid)
}

const sumValues = (items: readonly {usd_value: number}[]) => items.reduce((sum, {usd_value}) => sum + usd_value, 0)
