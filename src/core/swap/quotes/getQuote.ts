/** The quote of one aggregator: what a swap delivers, and its transaction. Nothing here checks it. */

import {BigNumber} from 'bignumber.js'
import {encodeFunctionData, parseAbi} from 'viem/utils'
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {SwapQuote} from '@/core/foundation/api/records/swap'
import type {ChainEnum, ChainServerId} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {isSameAddress} from '@/core/foundation/format/address'
import {toUint} from '@/core/provider/inApp/ownTransaction'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'
import {percentToFraction} from '@/core/trade/tokenAmounts'
import {getSpender, WrapTokenAddressMap} from '../whitelists'

export interface QuoteRequest {
  fromToken: string
  toToken: string
  /** In the pay token's smallest unit. */
  amount: string
  userAddress: string
  /** Percent: 0.1 is 0.1 %. */
  slippage: number
  chain: ChainEnum
  chainServerId: ChainServerId
  nativeTokenAddress: string
  /** The quote is to include the app's fee. */
  fee?: boolean
  /** The balance is below the amount, so the service is not to try the swap out. */
  insufficient?: boolean
}

/** Amounts are decimal texts of the tokens' smallest units. A wrap has none of the optional fields. */
export interface QuoteResult {
  tx: {from: string; to: string; data: string; value: string}
  fromToken: string
  fromTokenAmount: string
  fromTokenDecimals?: number
  toToken: string
  toTokenAmount: string
  toTokenDecimals?: number
  spender: string
  gasUsed?: number
  /** The aggregator's own words on its fee. */
  dexFeeDesc?: string | null
  origin?: SwapQuote
}

type QuoteApi = Pick<OpenApiService, 'getSwapQuote'>

const wrappedCoinAbi = parseAbi(['function deposit() payable', 'function withdraw(uint256 wad)'])

export async function getQuote(dexId: DexId, request: QuoteRequest, api: QuoteApi): Promise<QuoteResult> {
  if (!Object.values(DEX_ENUM).includes(dexId)) throw new Error(`${dexId} is not supported!`)
  if (!request.chainServerId || !request.nativeTokenAddress) {
    throw new Error('lack chainServerId or nativeTokenAddress is not support')
  }
  return dexId === DEX_ENUM.WRAPTOKEN ? getWrapQuote(request) : getRemoteQuote(dexId, request, api)
}

async function getRemoteQuote(dexId: DexId, request: QuoteRequest, api: QuoteApi): Promise<QuoteResult> {
  const {userAddress, chain, chainServerId, amount} = request
  const reply = await api.getSwapQuote({
    id: userAddress,
    chain_id: chainServerId,
    dex_id: chain === CHAINS_ENUM.ETH ? dexId : `${chainServerId}_${dexId}`,
    pay_token_id: request.fromToken,
    pay_token_raw_amount: amount,
    receive_token_id: request.toToken,
    slippage: percentToFraction(request.slippage),
    ...(request.fee && {fee: true}),
    ...(request.insufficient && {no_pre_exec: true}),
  })
  const received = new BigNumber(reply.receive_token_raw_amount)
  if (!received.isFinite()) throw new Error('the quote names no amount')
  const paysCoin = isSameAddress(reply.pay_token.id, request.nativeTokenAddress)
  return {
    tx: {from: userAddress, to: reply.dex_swap_to, data: reply.dex_swap_calldata, value: paysCoin ? amount : '0'},
    fromToken: reply.pay_token.id,
    fromTokenAmount: amount,
    fromTokenDecimals: reply.pay_token.decimals,
    toToken: reply.receive_token.id,
    toTokenAmount: received.toFixed(),
    toTokenDecimals: reply.receive_token.decimals,
    // The reply names only the router, which for ParaSwap v5 is not the spender.
    spender: dexId === DEX_ENUM.PARASWAP ? getSpender(dexId, chain) : reply.dex_swap_to,
    gasUsed: reply.gas_used,
    dexFeeDesc: reply.dex_fee_desc,
    origin: reply,
  }
}

/** For a pair of the chain's coin and its wrapped form, which trade one to one. */
function getWrapQuote({fromToken, toToken, amount, userAddress, chain, nativeTokenAddress}: QuoteRequest): QuoteResult {
  const wrapped = WrapTokenAddressMap[chain]
  if (!wrapped) throw new Error(`${chain} has no wrapped coin`)
  const wraps = isSameAddress(fromToken, nativeTokenAddress) && isSameAddress(toToken, wrapped)
  const data = wraps
    ? encodeFunctionData({abi: wrappedCoinAbi, functionName: 'deposit'})
    : encodeFunctionData({abi: wrappedCoinAbi, functionName: 'withdraw', args: [toUint(amount)]})
  return {
    tx: {from: userAddress, to: wrapped, data, value: wraps ? amount : '0'},
    fromToken,
    fromTokenAmount: amount,
    toToken,
    toTokenAmount: amount,
    spender: wrapped,
  }
}
