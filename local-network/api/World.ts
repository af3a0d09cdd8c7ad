import type {Address} from 'viem'
import type {LocalChain} from '../chain/LocalChain'
import {ApiError} from './ApiError'
import type {Arguments} from './Arguments'

export interface DappFacts {
  url: string
  name: string
}

/** What the endpoints answer from. */
export interface World {
  /** Where this server answers. */
  url: string
  chains: readonly LocalChain[]
  dapps: readonly DappFacts[]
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
