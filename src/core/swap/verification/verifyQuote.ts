/** Whether a quote's transaction does what the person asked for, with contracts that the wallet trusts. */

import {BigNumber} from 'bignumber.js'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'
import {percentToFraction} from '@/core/trade/tokenAmounts'
import {findKnownChain} from '@/core/trade/tradeChains'
import type {QuoteResult} from '../quotes/getQuote'
import {getRouter, getSpender} from '../whitelists'
import {isSwapWrapToken} from '../wrapPair'
import {type DecodedCalldata, decodeCalldata, type RouterTx} from './decodeCalldata'

/** How far the minimum in the call data may be from what the quote and the slippage promise, as a fraction. */
const MINIMUM_TOLERANCE = 0.05
const FUNCTION_CALL = /^0x[\da-f]{8}/i

interface Verification {
  chain: ChainEnum
  dexId: DexId
  /** Percent. */
  slippage: string
  data: QuoteResult
  payToken: Pick<TokenItem, 'id'>
  receiveToken: Pick<TokenItem, 'id' | 'decimals'>
}

export function verifySdk({chain, slippage, data, payToken, receiveToken, ...asked}: Verification) {
  const record = findKnownChain(chain)
  if (!record) return {isSdkDataPass: false}
  const dexId = isSwapWrapToken(payToken.id, receiveToken.id, chain) ? DEX_ENUM.WRAPTOKEN : asked.dexId
  // The tokens that were asked for count, not those that the reply names.
  const quote = {...data, fromToken: payToken.id, toToken: receiveToken.id}
  const paysCoin = isSameAddress(payToken.id, record.nativeTokenAddress)
  const checks = [
    ...verifyRouterAndSpender(chain, dexId, data.tx.to, data.spender, payToken.id, receiveToken.id),
    verifyCalldata(quote, dexId, percentToFraction(slippage), {...data.tx, chainId: record.id}),
    // Call data that cannot be read passes. It must be a call all the same, and the quote must promise something.
    FUNCTION_CALL.test(data.tx.data),
    new BigNumber(data.toTokenAmount).gt(0),
    // Both come from the reply's token records. False ones would send coins along, or show a larger amount.
    data.tx.value === (paysCoin ? data.fromTokenAmount : '0'),
    (data.toTokenDecimals ?? receiveToken.decimals) === receiveToken.decimals,
  ]
  return {isSdkDataPass: checks.every(Boolean)}
}

export function verifyRouterAndSpender(
  chain: ChainEnum,
  dexId: DexId,
  router: string | undefined,
  spender: string | undefined,
  payTokenId: string,
  receiveTokenId: string,
): [routerPasses: boolean, spenderPasses: boolean] {
  if (dexId === DEX_ENUM.WRAPTOKEN) return [true, true]
  const needsNoSpender =
    isSameAddress(payTokenId, findKnownChain(chain)?.nativeTokenAddress) ||
    isSwapWrapToken(payTokenId, receiveTokenId, chain)
  return [
    isSameAddress(router, getRouter(dexId, chain)),
    needsNoSpender || isSameAddress(spender, getSpender(dexId, chain)),
  ]
}

/** Call data that cannot be read passes: routers have more ways to swap than we know. The slippage is a fraction. */
export function verifyCalldata(quote: QuoteResult, dexId: DexId, slippage: string, tx: RouterTx): boolean {
  const decoded = tryToDecode(dexId, tx)
  if (!decoded) return true
  // Uniswap's call data names the wrapped token where the coin is paid.
  const paysCoinAsToken =
    dexId === DEX_ENUM.UNISWAP && isSameAddress(quote.fromToken, findChain({id: tx.chainId})?.nativeTokenAddress)
  const promised = new BigNumber(1).minus(slippage).times(quote.toTokenAmount)
  const deviation = promised.minus(decoded.minReceiveToTokenAmount).abs()
  return (
    (paysCoinAsToken || isSameAddress(decoded.fromToken, quote.fromToken)) &&
    decoded.fromTokenAmount === quote.fromTokenAmount &&
    isSameAddress(decoded.toToken, quote.toToken) &&
    isSameAddress(decoded.toTokenReceiver, tx.from) &&
    deviation.lte(promised.times(MINIMUM_TOLERANCE))
  )
}

function tryToDecode(dexId: DexId, tx: RouterTx): DecodedCalldata | null {
  try {
    return decodeCalldata(dexId, tx)
  } catch {
    return null
  }
}
