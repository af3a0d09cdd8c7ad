import {exchangeAbi, wrappedCoinAbi} from '../../chain/abis'
import {type CallParser, decodeCall, type Reading, readAmount} from './Reading'

type Side = [tokenId: string, amount: bigint]

export const parseWrap: CallParser = async reading => {
  const {chain, to, value, data} = reading
  if (to !== chain.contracts.wrappedCoin) return undefined
  const call = decodeCall(wrappedCoinAbi, data)
  if (data === '0x' || call?.functionName === 'deposit') {
    return describeTrade(reading, 'wrap_token', [chain.serverId, value], [to, value])
  }
  return call && describeTrade(reading, 'unwrap_token', [to, call.args[0]], [chain.serverId, call.args[0]])
}

export const parseSwap: CallParser = async reading => {
  const {serverId: coin, contracts} = reading.chain
  const call = reading.to === contracts.exchange ? decodeCall(exchangeAbi, reading.data) : undefined
  if (call?.functionName === 'buyTokens') {
    return describeTrade(reading, 'swap_token', [coin, reading.value], [contracts.dollar, call.args[0]])
  }
  if (call?.functionName !== 'sellTokens') return undefined
  const [amount, minimum] = call.args
  return describeTrade(reading, 'swap_token', [contracts.dollar, amount], [coin, minimum])
}

/** Call data tells only the least that a trade delivers. What it really delivers comes from the pre-execution. */
async function describeTrade(
  reading: Reading,
  type: 'swap_token' | 'wrap_token' | 'unwrap_token',
  pay: Side,
  minimum: Side,
): ReturnType<CallParser> {
  const [pay_token, least] = await Promise.all([readAmount(reading, ...pay), readAmount(reading, ...minimum)])
  if (!pay_token || !least) return undefined
  const receive_token = {...least, min_amount: least.amount, min_raw_amount: least.raw_amount}
  return {type, data: {pay_token, receive_token, receiver: reading.from}}
}
