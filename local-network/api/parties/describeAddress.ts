/*
 * Builds the profile of an address from what every chain of the world knows about it.
 * describeAddress asks all chains at once through readOnChain and merges the facts: worth is
 * summed, the earliest birth wins, and one dangerous finding marks the address everywhere.
 * Contract and protocol entries stay apart, keyed by the chain's serverId. The approval lists use
 * describeProtocol too, so a spender is named as it is here.
 */
import type {Address} from 'viem'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {unixNow} from '@/core/foundation/unixNow'
import type {LocalChain} from '../../chain/LocalChain'
import {PARTIES} from '../../chain/parties'
import {logoUrl} from '../drawLogo'
import {netValueOf, readProtocols} from '../portfolio/protocols'
import {readHoldings, readToken} from '../tokens'
import type {World} from '../World'
import {findExchange} from './exchanges'
import {findReputation} from './knownContracts'

const DAY = 24 * 3600

export async function describeAddress(world: World, id: Address): Promise<AddrDescription> {
  const facts = await Promise.all(world.chains.map(chain => readOnChain(world, chain, id)))
  // A chain that knows no birth adds an empty list, which flatMap drops, so Math.min sees numbers
  // only.
  const births = facts.flatMap(({bornAt}) => bornAt ?? [])
  const symbol = facts.find(({token}) => token)?.token?.symbol
  const isScam = id === PARTIES.scammer || facts.some(({isDanger}) => isDanger)
  return {
    id,
    name: symbol ? `Token: ${symbol}` : '',
    usd_value: facts.reduce((sum, {worth}) => sum + worth, 0),
    born_at: births.length ? Math.min(...births) : null,
    is_danger: isScam,
    is_scam: isScam,
    is_spam: false,
    cex: findExchange(world, id),
    contract: Object.fromEntries(
      facts.flatMap(({serverId, isContract, bornAt}) =>
        isContract ? [[serverId, {multisig: null, ...(bornAt && {create_at: bornAt})}]] : [],
      ),
    ),
    protocol: Object.fromEntries(facts.flatMap(({serverId, protocol}) => (protocol ? [[serverId, protocol]] : []))),
  }
}

async function readOnChain(world: World, chain: LocalChain, id: Address) {
  // Only the first activity is taken, and its time serves as the birth, so this relies on activity
  // being listed oldest first.
  const [code, [first], holdings, protocols] = await Promise.all([
    chain.client.getCode({address: id}),
    chain.activity.of(id),
    readHoldings(world, chain, id),
    readProtocols(world, chain, id),
  ])
  // A known contract's invented age outranks its real first activity, which is no older than the
  // local chain.
  const reputation = findReputation(chain, id)
  return {
    serverId: chain.serverId,
    isContract: code !== undefined,
    isDanger: reputation?.isDanger,
    bornAt: reputation ? unixNow() - reputation.daysOld * DAY : first?.time,
    worth: holdings.reduce((sum, {usd_value}) => sum + usd_value, netValueOf(protocols)),
    token: code && (await readToken(chain, id)),
    protocol: describeProtocol(world, chain, id),
  }
}

/**
 * The id must match the one that readProtocols builds: 'Play Exchange' on eth becomes
 * eth_play_exchange in both places.
 */
export function describeProtocol(world: World, chain: LocalChain, contract: Address) {
  const name = findReputation(chain, contract)?.protocol
  if (!name) return undefined
  return {id: `${chain.serverId}_${name.toLowerCase().replaceAll(' ', '_')}`, name, logo_url: logoUrl(world, name)}
}
