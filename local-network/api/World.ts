import type {Address} from 'viem'
import {CUSTOM_CHAIN} from '../chain/catalog'
import type {LocalChain} from '../chain/LocalChain'
import type {SampleDapp} from '../dapps/sampleDapps'
import type {Orders} from '../onramp/Orders'
import {ApiError} from './ApiError'
import type {Arguments} from './Arguments'
import type {BridgeRelayer} from './bridges/BridgeRelayer'
import type {GasAccounts} from './sponsors/GasAccounts'
import type {Tampering} from './swaps/tampering'

export interface DappFacts extends SampleDapp {
  url: string
}

/** What the endpoints answer from. */
export interface World {
  /** Where this server answers. */
  url: string
  chains: readonly LocalChain[]
  /** The network that people add by hand. Few need it, so its node starts when it is first asked for. */
  customChain(): Promise<LocalChain>
  dapps: readonly DappFacts[]
  gasAccounts: GasAccounts
  relayer: BridgeRelayer
  orders: Orders
  /** What a test has done to the swap quotes of an aggregator, by its id. */
  tamperings: Map<string, Tampering>
  /** Names of the contracts' functions, by selector. */
  functionNames: ReadonlyMap<string, string>
}

export function findChain({chains}: World, args: Arguments, name = 'chain_id'): LocalChain {
  const serverId = args.text(name)
  const chain = chains.find(chain => chain.serverId === serverId)
  if (!chain) throw new ApiError(`no chain is called ${serverId}`)
  return chain
}

export function findChainById({chains}: World, id: number): LocalChain {
  const chain = chains.find(chain => chain.id === id)
  if (!chain) throw new ApiError(`no chain has the id ${id}`)
  return chain
}

export const findDapp = ({dapps}: World, origin: string) => dapps.find(({url}) => new URL(url).origin === origin)

/** Any chain that has a node here, whether the remote API serves it or not. */
export async function findNode(world: World, id: number): Promise<LocalChain | undefined> {
  return id === CUSTOM_CHAIN.id ? world.customChain() : world.chains.find(chain => chain.id === id)
}

/** All chains, or the one that the caller names. */
export function findChains(world: World, args: Arguments): readonly LocalChain[] {
  return args.optionalText('chain_id') ? [findChain(world, args)] : world.chains
}

/** The address whose portfolio is asked for. If it is new to a chain, it finds play money there. */
export async function findOwner({chains}: World, args: Arguments): Promise<Address> {
  const owner = args.address('id')
  await Promise.all(chains.map(chain => chain.welcome(owner)))
  return owner
}
