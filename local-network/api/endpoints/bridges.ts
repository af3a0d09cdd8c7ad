/*
 * Serves the wallet's bridge screen: which chains and tokens can be chosen, what the bridges
 * offer, the deposit to sign and the history of transfers. Quotes and deposits are worked out
 * elsewhere from the same arguments. The handlers here also wake the world's relayer when a
 * deposit is asked for, reported or found pending.
 */
import {readBridgeHistory} from '../bridges/bridgeHistory'
import {BRIDGES, carriedTokenIds} from '../bridges/bridges'
import {buildDeposit, describeAggregator, findSide, quoteBridges} from '../bridges/quoteBridge'
import type {Endpoints} from '../Endpoint'
import {findToken, readBalance, tokenItem} from '../tokens'
import {findChain, type World} from '../World'

export function bridgeEndpoints(world: World): Endpoints {
  return {
    'GET /v2/bridge/supported_chains': () => world.chains.map(({serverId}) => serverId),
    'GET /v1/bridge/list': () => BRIDGES.map(bridge => describeAggregator(world, bridge)),
    'GET /v2/bridge/recommend/to_chain': args => ({
      to_chain_id: world.chains.find(({serverId}) => serverId !== args.text('from_chain_id'))?.serverId,
    }),
    'GET /v2/bridge/recommend/to_token_list': async args => {
      const chain = findChain(world, args, 'to_chain_id')
      // Without a word the search text is empty, which every name contains, so all carried tokens
      // are listed. A word may match part of "symbol name", but must equal an id in full.
      const word = args.optionalText('q')?.trim().toLowerCase() ?? ''
      const tokens = await Promise.all(carriedTokenIds(chain).map(id => findToken(chain, id)))
      const token_list = tokens
        .filter(({id, name, symbol}) => id === word || `${symbol} ${name}`.toLowerCase().includes(word))
        .map(token => ({
          ...tokenItem(world, chain, token),
          trade_volume_level: token.id === chain.contracts.leaf ? 'low' : 'high',
        }))
      return {token_list}
    },
    // For a token that no bridge carries: the dollar, which all do.
    'GET /v2/bridge/recommend/from_token_list': async args => {
      const {chain, token} = await findSide(world, args, 'from')
      // A token that the bridges carry needs no substitute, so the list is empty and no balance is
      // read.
      if (carriedTokenIds(chain).includes(token.id)) return {token_list: []}
      const dollar = await findToken(chain, chain.contracts.dollar)
      return {
        token_list: [tokenItem(world, chain, dollar, await readBalance(chain, args.address('user_addr'), dollar))],
      }
    },
    'GET /v2/bridge/same_token': async args => {
      const [from, to] = await Promise.all([findSide(world, args, 'from'), findSide(world, args, 'to')])
      // The comparison goes by symbol alone, not by address, and is repeated for each bridge so
      // that the reply has one entry per bridge.
      return BRIDGES.map(() => ({is_same: from.token.symbol === to.token.symbol}))
    },
    'GET /v2/bridge/quote_list': args => quoteBridges(world, args),
    'GET /v2/bridge/quote': async args => {
      // Woken before the deposit is built, so this happens even if building it fails.
      world.relayer.wake()
      return {tx: await buildDeposit(world, args)}
    },
    // The chains tell all that the history needs, so a report only says that there is work to do.
    'POST /v1/bridge/history': () => {
      world.relayer.wake()
      return {}
    },
    'GET /v1/bridge/history_list': async args => {
      const records = await readBridgeHistory(world, args.address('user_addr'))
      // Chains that were kept may hold a transfer from before the start.
      if (records.some(({status}) => status === 'pending')) world.relayer.wake()
      // The count covers the whole history, not just the page returned beside it.
      return {history_list: args.page(records), total_cnt: records.length}
    },
  }
}
