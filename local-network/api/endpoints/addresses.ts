import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {readHoldings} from '../tokens'
import type {World} from '../World'

export function addressEndpoints(world: World): Endpoints {
  return {
    'GET /v1/engine/addr/desc': async (args): Promise<{desc: AddrDescription}> => {
      const id = args.address('id')
      const facts = await Promise.all(
        world.chains.map(async chain => ({
          serverId: chain.serverId,
          isContract: (await chain.client.getCode({address: id})) !== undefined,
          isExchange: id === chain.contracts.exchange,
          first: (await chain.activity.of(id))[0],
          holdings: await readHoldings(world, chain, id),
        })),
      )
      const contracts = facts.filter(({isContract}) => isContract)
      const exchange = {name: 'Play Exchange', logo_url: logoUrl(world, 'Play Exchange')}
      const births = facts.flatMap(({first}) => (first ? [first.time] : []))
      return {
        desc: {
          id,
          name: '',
          usd_value: facts.flatMap(({holdings}) => holdings).reduce((sum, {usd_value}) => sum + usd_value, 0),
          born_at: births.length ? Math.min(...births) : null,
          is_danger: false,
          is_spam: false,
          is_scam: false,
          contract: Object.fromEntries(contracts.map(({serverId}) => [serverId, {multisig: null}])),
          protocol: Object.fromEntries(
            facts.filter(({isExchange}) => isExchange).map(({serverId}) => [serverId, exchange]),
          ),
        },
      }
    },
  }
}
