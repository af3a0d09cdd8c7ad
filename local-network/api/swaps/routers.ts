/** The aggregators that quote here: each has a router on every chain, and a call of its own shape. */

import {type Address, encodeAbiParameters, encodeFunctionData, ethAddress, type Hex, parseAbi, zeroAddress} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {lowerCase} from '../../chain/lowerCase'
import {PLACED} from '../../chain/parties'
import {decodeCall} from '../parsing/Reading'

/** The coin is `ethAddress` here. */
export interface Order {
  srcToken: Address
  dstToken: Address
  dstReceiver: Address
  amount: bigint
  minReturnAmount: bigint
}

export const routerAbi = parseAbi([
  'struct Short { address srcToken; address dstToken; address srcReceiver; address dstReceiver; uint256 amount; uint256 minReturnAmount; uint256 flags; }',
  'struct Long { address srcToken; address dstToken; address[] srcReceivers; uint256[] srcAmounts; address[] feeReceivers; uint256[] feeAmounts; address dstReceiver; uint256 amount; uint256 minReturnAmount; uint256 flags; bytes permit; }',
  'struct Plain { address srcToken; address dstToken; uint256 amount; uint256 minReturnAmount; address dstReceiver; }',
  'function swap(address executor, Short order, bytes route) payable',
  'function swapSimpleMode(address executor, Long order, bytes route, bytes clientData) payable',
  'function fill(Plain order, bytes route) payable',
  'function quote(address pay, address buy, uint256 amount, bytes route) view returns (uint256)',
])

const UNUSED = {
  flags: 0n,
  srcReceiver: zeroAddress,
  srcReceivers: [],
  srcAmounts: [],
  feeReceivers: [],
  feeAmounts: [],
  permit: '0x',
} as const

interface Router {
  dexId: string
  address: Address
  encode(order: Order, route: Hex): Hex
}

const abi = routerAbi

/** The cheapest first. */
export const ROUTERS = [
  {
    dexId: '1inch_v6',
    address: PLACED.OneInchRouter,
    encode: (order, route) =>
      encodeFunctionData({abi, functionName: 'swap', args: [zeroAddress, {...UNUSED, ...order}, route]}),
  },
  {
    dexId: 'kyberswap',
    address: PLACED.KyberRouter,
    encode: (order, route) =>
      encodeFunctionData({
        abi,
        functionName: 'swapSimpleMode',
        args: [zeroAddress, {...UNUSED, ...order}, route, '0x'],
      }),
  },
  {
    dexId: 'matcha_v2',
    address: PLACED.OpaqueRouter,
    encode: (order, route) => encodeFunctionData({abi, functionName: 'fill', args: [order, route]}),
  },
] as const satisfies readonly Router[]

export type LocalDexId = (typeof ROUTERS)[number]['dexId']

/** The swap that a call of a router asks for, with the ids of token records. Nothing for any other call. */
export function readSwapCall(chain: LocalChain, to: Address | undefined, data: Hex) {
  const call = ROUTERS.some(({address}) => address === to) ? decodeCall(routerAbi, data) : undefined
  if (!call || call.functionName === 'quote') return undefined
  const order = call.functionName === 'fill' ? call.args[0] : call.args[1]
  const idOf = (token: Address) => (lowerCase(token) === ethAddress ? chain.serverId : lowerCase(token))
  return {...order, payId: idOf(order.srcToken), receiveId: idOf(order.dstToken)}
}

/** The pool in which a token trades against the coin. */
export function findPool({contracts}: LocalChain, tokenId: string): Address | undefined {
  return {[contracts.dollar]: contracts.exchange, [contracts.leaf]: contracts.leafExchange}[tokenId]
}

/** How a router gets from one token to the other. Nothing if one of them does not trade. */
export function findRoute(chain: LocalChain, payId: string, receiveId: string) {
  const [pay, receive] = [findVenue(chain, payId), findVenue(chain, receiveId)]
  if (!pay || !receive || payId === receiveId) return undefined
  const data = encodeAbiParameters([{type: 'address'}, {type: 'address'}], [pay.venue, receive.venue])
  return {srcToken: pay.token, dstToken: receive.token, data}
}

function findVenue(chain: LocalChain, id: string): {token: Address; venue: Address} | undefined {
  if (id === chain.serverId) return {token: ethAddress, venue: zeroAddress}
  const token: Address = `0x${id.slice(2)}`
  const venue = token === chain.contracts.wrappedCoin ? token : findPool(chain, token)
  return venue && {token, venue}
}
