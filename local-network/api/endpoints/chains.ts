/*
 * Describes the networks to the wallet and passes its calls on to their nodes. Records of
 * supported chains are built from the running chains of the world, while the lists of networks to
 * add by hand come from the catalogue and the custom chain. One chain is announced as ending once
 * a certain address holds a balance on it, so that state lives on the chain and not here.
 */
import {isAddress} from 'viem'
import {privateKeyToAddress} from 'viem/accounts'
import type {DefaultRPC, ListedChain, ListedChainPage, OfflineChain} from '@/core/foundation/api/records/chains'
import type {SupportedChain} from '@/core/foundation/chains/supportedChainToChain'
import {isRecord} from '@/core/foundation/isRecord'
import {unixNow} from '@/core/foundation/unixNow'
import {CHAINS, type ChainFacts, CUSTOM_CHAIN} from '../../chain/catalog'
import type {LocalChain} from '../../chain/LocalChain'
import {callNode} from '../callNode'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {findChain, findChainById, type World} from '../World'

/** Once this address has its play money, a chain is about to lose support. The README gives its key. */
const DOOMED_ADDRESS = privateKeyToAddress(`0x${'b'.repeat(64)}`)
/** Counted from each request, so the day never comes. */
const DAYS_LEFT = 5

/**
 * The path uses the numeric id, not the server's name for the chain. Plain chain facts are enough,
 * so this works for catalogue entries as well as for running chains.
 */
export const rpcUrl = ({url}: World, chain: ChainFacts) => `${url}/rpc/${chain.id}`

/** The remote API's record of a chain; the published list holds the same records. */
export function chainItem(world: World, {id, serverId, enum: key, name, coin, eip1559}: LocalChain): SupportedChain {
  // Two ids go out: id is the server's name for the chain and community_id is its number. The
  // native token has no contract, so it carries the server's name as its id.
  return {
    id: serverId,
    community_id: id,
    enum: key,
    name,
    logo_url: logoUrl(world, coin.symbol),
    white_logo_url: logoUrl(world, coin.symbol),
    native_token: {
      id: serverId,
      symbol: coin.symbol,
      decimals: 18,
      logo_url: logoUrl(world, coin.symbol),
    },
    scan_link: `${world.url}/scan/${id}/tx/_s_`,
    eip_1559: eip1559,
    need_estimate_gas: false,
    severity: 0,
    is_disabled: false,
  }
}

export function chainEndpoints(world: World): Endpoints {
  const allChains = () => world.chains.map(chain => chainItem(world, chain))
  return {
    'GET /v1/wallet/supported_chains': allChains,
    'GET /v1/chain/list': allChains,
    'GET /v1/chain/offline_list': async (): Promise<OfflineChain[]> => {
      const {client} = findChainById(world, 56)
      const playMoney = await client.getBalance({address: DOOMED_ADDRESS})
      // A balance of zero is falsy, so the list stays empty until money arrives. After that the
      // date is 5 * 86400 = 432000 seconds from the moment of the request.
      return playMoney ? [{id: 'bsc', offline_at: unixNow() + DAYS_LEFT * 86_400}] : []
    },
    'GET /v1/chain/get_list': args => {
      const ids = args.texts('ids')
      // The ids arrive as texts, so the number is turned into text first: "56" finds chain 56.
      // Unknown ids are skipped without a failure.
      return publicChains(world).filter(({chain_id}) => ids.includes(String(chain_id)))
    },
    'GET /v1/chain/total_list': (args): ListedChainPage => {
      const start = args.number('start', 0)
      const limit = args.number('limit', 50)
      const word = args.optionalText('q')?.toLowerCase() ?? ''
      // A name may match in part, a number only in full: "5" does not find 56 by its number. No
      // word at all finds every network.
      const found = publicChains(world).filter(
        ({chain_id, name}) => name.toLowerCase().includes(word) || String(chain_id) === word,
      )
      // With start 50 and limit 50 this gives the 51st to the 100th match. The total counts all
      // matches, so the wallet can tell whether more follow.
      return {chain_list: found.slice(start, start + limit), page: {start, limit, total: found.length}}
    },
    'GET /v1/chainrpc': (): {rpcs: DefaultRPC[]} => ({
      rpcs: world.chains.map(chain => ({
        chainId: chain.serverId,
        rpcUrl: [rpcUrl(world, chain)],
        txPushToRPC: false,
      })),
    }),
    'POST /v1/wallet/eth_rpc': async args => {
      const chain = findChain(world, args)
      const method = args.text('method')
      const params = args.values('params')
      const [owner] = params
      // Done before the node is asked, so whatever the welcome changes on the chain already shows
      // in the balance. Other methods, and owners that are not valid addresses, skip it.
      if (method === 'eth_getBalance' && typeof owner === 'string' && isAddress(owner)) await chain.welcome(owner)
      const reply = await callNode(chain, {jsonrpc: '2.0', id: 1, method, params})
      if (!isRecord(reply)) throw new Error('the node gave no answer')
      // An error from the node is passed on as part of a normal reply, while a reply that is no
      // record throws above and ends as a 500. A missing result becomes null, so the field is
      // always there.
      return reply.error ? {error: reply.error} : {result: reply.result ?? null}
    },
  }
}

/** Any EVM network that a person may add by hand, whether the wallet knows it or not. */
function publicChains(world: World): ListedChain[] {
  return [...CHAINS, CUSTOM_CHAIN].map(chain => ({
    chain_id: chain.id,
    name: chain.name,
    native_currency: {name: chain.coin.name, symbol: chain.coin.symbol, decimals: 18},
    rpc: rpcUrl(world, chain),
    explorer: `${world.url}/scan/${chain.id}`,
  }))
}
