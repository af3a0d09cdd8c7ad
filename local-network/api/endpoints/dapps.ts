import type {ChainRef} from '@/core/foundation/api/records/chains'
import type {DappInfo} from '@/core/foundation/api/records/dapps'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {type DappFacts, findDapp, type World} from '../World'
import {chainItem} from './chains'

export function dappEndpoints(world: World): Endpoints {
  const askedDapp = (args: Arguments) => findDapp(world, args.text('origin'))
  const listings = (dapp?: DappFacts) => dapp?.listedBy.map(name => ({name, logo_url: logoUrl(world, name)})) ?? []
  return {
    'GET /v1/dapp/list': (args): DappInfo[] => {
      const ids = args.texts('ids')
      return world.dapps
        .filter(({isPhishing}) => !isPhishing)
        .map(dapp => ({
          id: new URL(dapp.url).host,
          name: dapp.name,
          logo_url: logoUrl(world, dapp.name),
          description: `${dapp.name} of the local network`,
          user_range: '',
          tags: [],
          chain_ids: [...dapp.chains],
          collected_list: listings(dapp),
        }))
        .filter(({id}) => ids.includes(id))
    },
    // Every list of phishing sites says the same here.
    'GET /v1/engine/origin/is_scam': args => ({is_scam: askedDapp(args)?.isPhishing ?? false}),
    'GET /v1/engine/origin/is_verified': args => ({is_verified: askedDapp(args)?.isPhishing === false}),
    'GET /v1/engine/origin/popularity_level': args => ({level: askedDapp(args)?.popularity ?? 'very_low'}),
    'GET /v1/engine/origin/third_party_collect_list': args => ({collect_list: listings(askedDapp(args))}),
    'GET /v1/wallet/recommend_chains': (args): ChainRef[] =>
      (askedDapp(args)?.chains ?? [])
        .flatMap(serverId => world.chains.filter(chain => chain.serverId === serverId))
        .map(chain => chainItem(world, chain)),
  }
}
