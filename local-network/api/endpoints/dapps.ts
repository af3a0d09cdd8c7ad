/*
 * Answers what a wallet asks about dapps from the records of the world. The list and search routes
 * work on one directory, filtered once when the endpoints are built, which leaves phishing sites
 * out. The origin routes look the asked dapp up among all records instead, so a phishing site is
 * still found there, and they fall back to a plain default when no dapp matches.
 */
import type {ChainRef} from '@/core/foundation/api/records/chains'
import type {DappInfo, DappPage} from '@/core/foundation/api/records/dapps'
import {matchesSearch} from '../../dapps/sampleDapps'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {type DappFacts, findDapp, type World} from '../World'
import {chainItem} from './chains'

export function dappEndpoints(world: World): Endpoints {
  // An origin that no dapp has gives undefined. Then is_scam and is_verified are both false,
  // because undefined is neither true nor equal to false.
  const askedDapp = (args: Arguments) => findDapp(world, args.text('origin'))
  // Takes the result of a lookup as it is: with no dapp the list is empty, not missing.
  const listings = (dapp?: DappFacts) => dapp?.listedBy.map(name => ({name, logo_url: logoUrl(world, name)})) ?? []
  const directory = world.dapps.filter(({isPhishing}) => !isPhishing)
  const describe = (dapp: DappFacts): DappInfo => ({
    // With its scheme, or the wallet would take it for an encrypted site.
    id: dapp.url,
    name: dapp.name,
    logo_url: logoUrl(world, dapp.name),
    description: `${dapp.name} of the local network`,
    user_range: '',
    tags: [],
    chain_ids: [...dapp.chains],
    collected_list: listings(dapp),
  })
  return {
    'GET /v1/dapp/list': (args): DappInfo[] =>
      directory.filter(({url}) => args.texts('ids').includes(new URL(url).host)).map(describe),
    'GET /v1/dapp/search': (args): DappPage => {
      // Without a chain the search covers dapps of all chains.
      const chain = args.optionalText('chain_id')
      const found = directory.filter(
        dapp => matchesSearch(dapp, args.text('q')) && (!chain || dapp.chains.includes(chain)),
      )
      // The total counts the matches before the cut: with 70 matches, start 60 and limit 30, the
      // page holds 10 dapps and the total stays 70.
      const [start, limit] = [args.number('start', 0), args.number('limit', 30)]
      return {dapps: found.slice(start, start + limit).map(describe), page: {start, limit, total: found.length}}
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
