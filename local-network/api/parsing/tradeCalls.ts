/*
 * Explains wraps, swaps and bridge deposits as trades of one token for another. The parsers reduce
 * a call to two sides, each a token id with a raw amount, where the coin goes by the server id of
 * its chain and a token by its address. describeTrade then looks both sides up, and if either
 * token is unknown, the call stays unexplained.
 */
import {zeroAddress} from 'viem'
import {exchangeAbi, wrappedCoinAbi} from '../../chain/abis'
import {lowerCase} from '../../chain/lowerCase'
import {BRIDGES, bridgeAbi, tokenIdOf} from '../bridges/bridges'
import {readSwapCall} from '../swaps/routers'
import {type CallParser, decodeCall, type Reading, readAmount} from './Reading'

type Side = [tokenId: string, amount: bigint]

export const parseWrap: CallParser = async reading => {
  const {chain, to, value, data} = reading
  if (to !== chain.contracts.wrappedCoin) return undefined
  const call = decodeCall(wrappedCoinAbi, data)
  // A payment without data wraps as well. Wrapping is one to one, so the same amount stands on
  // both sides.
  if (data === '0x' || call?.functionName === 'deposit') {
    return describeTrade(reading, 'wrap_token', [chain.serverId, value], [to, value])
  }
  // Whatever else the ABI decodes is taken for an unwrap with the amount as its first argument, so
  // another function in that ABI would need a case of its own before this line.
  return call && describeTrade(reading, 'unwrap_token', [to, call.args[0]], [chain.serverId, call.args[0]])
}

export const parseSwap: CallParser = async reading => {
  const {serverId: coin, contracts} = reading.chain
  const call = reading.to === contracts.exchange ? decodeCall(exchangeAbi, reading.data) : undefined
  if (call?.functionName === 'buyTokens') {
    // A purchase pays with the coins that the call carries, and its argument is the least number
    // of dollars to get. A sale has both amounts in its arguments.
    return describeTrade(reading, 'swap_token', [coin, reading.value], [contracts.dollar, call.args[0]])
  }
  if (call?.functionName !== 'sellTokens') return undefined
  const [amount, minimum] = call.args
  return describeTrade(reading, 'swap_token', [contracts.dollar, amount], [coin, minimum])
}

export const parseRoutedSwap: CallParser = async reading => {
  const swap = readSwapCall(reading.chain, reading.to, reading.data)
  if (!swap) return undefined
  const {payId, amount, receiveId, minReturnAmount, dstReceiver} = swap
  // The zero address stands for the caller, who then receives the proceeds.
  const receiver = dstReceiver === zeroAddress ? reading.from : lowerCase(dstReceiver)
  return describeTrade(reading, 'swap_token', [payId, amount], [receiveId, minReturnAmount], {receiver})
}

export const parseBridgeDeposit: CallParser = async reading => {
  const {world, chain, to, data} = reading
  const call = BRIDGES.some(({address}) => address === to) ? decodeCall(bridgeAbi, data) : undefined
  if (call?.functionName !== 'deposit') return undefined
  const [token, amount, toChainId, toToken, minimum] = call.args
  const toChain = world.chains.find(({id}) => BigInt(id) === toChainId)
  // The received token can be looked up only on a chain of this world.
  if (!toChain) return undefined
  const [payId, receiveId] = [tokenIdOf(chain, token), tokenIdOf(toChain, toToken)]
  // A token has the same address on every chain, while each chain has another coin.
  const type = payId === receiveId ? 'cross_token' : 'cross_swap_token'
  return describeTrade(reading, type, [payId, amount], [receiveId, minimum], {toChain})
}

/** Call data tells only the least that a trade delivers. What it really delivers comes from the pre-execution. */
async function describeTrade(
  reading: Reading,
  type: 'swap_token' | 'wrap_token' | 'unwrap_token' | 'cross_token' | 'cross_swap_token',
  pay: Side,
  minimum: Side,
  {receiver = reading.from, toChain = reading.chain} = {},
): ReturnType<CallParser> {
  // The received side is read on the destination chain, where that token lives. Trades within one
  // chain leave toChain at its default.
  const [pay_token, least] = await Promise.all([
    readAmount(reading, ...pay),
    readAmount({...reading, chain: toChain}, ...minimum),
  ])
  if (!pay_token || !least) return undefined
  // The guaranteed minimum serves as the amount too, so both fields agree.
  const receive_token = {...least, min_amount: least.amount, min_raw_amount: least.raw_amount}
  return {type, data: {pay_token, receive_token, receiver}}
}
