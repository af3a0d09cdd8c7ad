/** The bridges between the chains: what they carry, and what arrives. */

import {type Address, parseAbi, parseUnits, zeroAddress} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {lowerCase} from '../../chain/lowerCase'
import {PLACED} from '../../chain/parties'
import type {Token} from '../tokens'

export const bridgeAbi = parseAbi([
  'function deposit(address token, uint256 amount, uint256 toChainId, address toToken, uint256 minimum) payable',
  'function release(bytes32 depositHash, address token, address receiver, uint256 amount) payable',
  'event Deposited(address sender, address token, uint256 amount, uint256 toChainId, address toToken, uint256 minimum)',
  'event Released(bytes32 depositHash, uint256 amount)',
])

export interface Bridge {
  id: string
  name: string
  /** The same on every chain. */
  address: Address
  /** Who offers it to wallets. */
  aggregator: {id: string; name: string}
  /** In hundredths of a percent. */
  fee: bigint
  /** From the deposit to the payout. */
  seconds: number
}

/** The cheapest first. */
export const BRIDGES: readonly Bridge[] = [
  {
    id: 'ferry',
    name: 'Play Ferry',
    address: PLACED.FerryBridge,
    aggregator: {id: 'harbour', name: 'Harbour'},
    fee: 10n,
    seconds: 6,
  },
  {
    id: 'express',
    name: 'Play Express',
    address: PLACED.ExpressBridge,
    aggregator: {id: 'junction', name: 'Junction'},
    fee: 50n,
    seconds: 3,
  },
]

/** A token on its chain. */
export interface Side {
  chain: LocalChain
  token: Token
}

/** Ids of the tokens that the bridges take and pay out. */
export const carriedTokenIds = ({serverId, contracts}: LocalChain) => [serverId, contracts.dollar, contracts.leaf]

/** By the tokens' prices, less the bridge's fee. Zero where there is no route. */
export function payoutOf({fee}: Bridge, from: Side, to: Side, amount: bigint): bigint {
  const isCarried = ({chain, token}: Side) => carriedTokenIds(chain).includes(token.id)
  if (from.chain === to.chain || !isCarried(from) || !isCarried(to)) return 0n
  const priceOf = ({token}: Side) => parseUnits(String(token.price), 18)
  const unitOf = ({token}: Side) => 10n ** BigInt(token.decimals)
  return (amount * priceOf(from) * unitOf(to) * (10_000n - fee)) / (priceOf(to) * unitOf(from) * 10_000n)
}

// The bridges write a chain's coin as the zero address.

export const addressOf = ({chain, token}: Side): Address =>
  token.id === chain.serverId ? zeroAddress : `0x${token.id.slice(2)}`

export const tokenIdOf = (chain: LocalChain, address: Address) =>
  address === zeroAddress ? chain.serverId : lowerCase(address)
