/** What a router's call data really asks for, whatever its quote says. */

import {ethAddress, type Hex, zeroAddress} from 'viem'
import {decodeFunctionData} from 'viem/utils'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import {add0x, isSameAddress} from '@/core/foundation/format/address'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'
import {kyberAbi, oneInchAbi, openOceanAbi, paraSwapV5Abi, paraSwapV6Abi, uniswapAbi, zeroXAbi} from './routerAbis'

export interface RouterTx {
  chainId: ChainId
  from: string
  data: string
}

/** Amounts are decimal texts of smallest units. The chain's coin has the id that token records give it. */
export interface DecodedCalldata {
  fromToken: string
  fromTokenAmount: string
  toToken: string
  minReceiveToTokenAmount: string
  toTokenReceiver: string
}

/** A swap in a router's own terms. */
interface RouterSwap {
  srcToken: string
  dstToken: string
  amount: bigint
  minReturnAmount: bigint
  /** The zero address stands for the sender. */
  dstReceiver: string
}

type Reader = (data: Hex, chain: Chain) => RouterSwap | undefined

/** For a router whose call data only its makers can read. */
const unreadable: Reader = () => undefined
/** For what is no router's call. */
const NO_ROUTER = null

const READERS: Readonly<Record<DexId, Reader | typeof NO_ROUTER>> = {
  [DEX_ENUM.ONEINCH]: data => decodeFunctionData({abi: oneInchAbi, data}).args[1],
  [DEX_ENUM.OPENOCEAN]: data => decodeFunctionData({abi: openOceanAbi, data}).args[1],
  [DEX_ENUM.ZEROXAPI]: readZeroX,
  [DEX_ENUM.KYBERSWAP]: readKyber,
  [DEX_ENUM.PARASWAP]: readParaSwapV5,
  [DEX_ENUM.PARASWAPV6]: readParaSwapV6,
  [DEX_ENUM.UNISWAP]: readUniswap,
  [DEX_ENUM.ODOS]: unreadable,
  [DEX_ENUM.ZEROXAPIV2]: unreadable,
  [DEX_ENUM.MAGPIE]: unreadable,
  [DEX_ENUM.FERNO]: unreadable,
  [DEX_ENUM.WRAPTOKEN]: NO_ROUTER,
}

/** OpenOcean writes the coin differently from chain to chain. The other routers write `ethAddress` everywhere. */
const OPENOCEAN_COINS = [
  {address: ethAddress, chains: ['ETH', 'BSC', 'OP', 'ARBITRUM', 'AURORA', 'BOBA', 'BASE', 'SCRL', 'UNI']},
  {address: '0x0000000000000000000000000000000000001010', chains: ['POLYGON']},
  {address: zeroAddress, chains: ['FTM', 'AVAX', 'CRO', 'GNOSIS', 'KAVA', 'METIS', 'SONIC', 'MANTLE', 'BERA']},
]

/** Null where there is nothing to read. Throws for data that is no call of a function that we know of the router. */
export function decodeCalldata(dexId: DexId, tx: RouterTx): DecodedCalldata | null {
  const read = READERS[dexId]
  if (!read) throw new Error(`${dexId} is not supported!`)
  // The table that the app ships with: what checks a remote answer must not depend on another one.
  const chain = findChain({id: tx.chainId}, Object.values(CHAINS))
  // A chain takes capital hex digits too, but the library would not recognise such a selector.
  const swap = chain && read(add0x(tx.data.toLowerCase()), chain)
  if (!swap) return null
  const coin = coinAddress(dexId, chain)
  const tokenId = (address: string) => (isSameAddress(address, coin) ? chain.nativeTokenAddress : address)
  return {
    fromToken: tokenId(swap.srcToken),
    fromTokenAmount: swap.amount.toString(),
    toToken: tokenId(swap.dstToken),
    minReceiveToTokenAmount: swap.minReturnAmount.toString(),
    toTokenReceiver: swap.dstReceiver === zeroAddress ? tx.from : swap.dstReceiver,
  }
}

function coinAddress(dexId: DexId, chain: Chain): string | undefined {
  if (dexId === DEX_ENUM.OPENOCEAN) return OPENOCEAN_COINS.find(({chains}) => chains.includes(chain.enum))?.address
  return dexId === DEX_ENUM.UNISWAP ? undefined : ethAddress
}

function readZeroX(data: Hex): RouterSwap {
  const [srcToken, dstToken, amount, minReturnAmount] = decodeFunctionData({abi: zeroXAbi, data}).args
  return {srcToken, dstToken, amount, minReturnAmount, dstReceiver: zeroAddress}
}

function readKyber(data: Hex): RouterSwap {
  const call = decodeFunctionData({abi: kyberAbi, data})
  return call.functionName === 'swap' ? call.args[0].desc : call.args[1]
}

function readParaSwapV5(data: Hex): RouterSwap | undefined {
  const call = decodeFunctionData({abi: paraSwapV5Abi, data})
  if (call.functionName === 'simpleSwap') return call.args[0]
  const path = call.functionName === 'multiSwap' ? call.args[0].path : call.args[0].megaPath[0]?.path
  const lastHop = path?.at(-1)
  return lastHop && {...call.args[0], dstToken: lastHop.dstToken}
}

function readParaSwapV6(data: Hex): RouterSwap {
  const call = decodeFunctionData({abi: paraSwapV6Abi, data})
  return call.functionName === 'swapExactAmountIn' ? call.args[1] : call.args[0]
}

/** This router knows only tokens. It delivers the coin by unwrapping in a second call. */
function readUniswap(data: Hex, chain: Chain): RouterSwap | undefined {
  const call = decodeFunctionData({abi: uniswapAbi, data})
  if (call.functionName !== 'multicall') return decodeCalldataExactInput(data)
  const [first, second, ...more] = call.args[0]
  if (!first || !second || more.length) return undefined
  const swap = decodeCalldataExactInput(first)
  const unwrap = decodeFunctionData({abi: uniswapAbi, data: second})
  if (!swap || unwrap.functionName !== 'unwrapWETH9') return undefined
  return {...swap, dstToken: chain.nativeTokenAddress, dstReceiver: unwrap.args[1]}
}

/** The path holds the tokens' addresses, with the fee of a pool between each two. */
function decodeCalldataExactInput(data: Hex): RouterSwap | undefined {
  const call = decodeFunctionData({abi: uniswapAbi, data})
  if (call.functionName !== 'exactInput') return undefined
  const [{path, ...swap}] = call.args
  return path === '0x' ? undefined : {...swap, srcToken: path.slice(0, 42), dstToken: add0x(path.slice(-40))}
}
