import {BigNumber} from 'bignumber.js'
import type {ActionPayloads, TokenTrade} from '@/core/foundation/api/records/actions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isSameAddress} from '@/core/foundation/format/address'
import type {CrossChainAction, SwapAction, TokenOrderAction, ValueChange, WrapAction} from '../ParsedActionData'
import type {ActionParseInput} from './ActionParseInput'

/** What a swap receives is taken from the simulation. Where that sees nothing arrive, the minimum of its call data counts. */
export function parseSwap(
  {pay_token, receive_token, receiver}: TokenTrade,
  {balanceChange, preExecVersion, sender}: ActionParseInput,
): SwapAction {
  const success = Boolean(balanceChange?.success)
  const support = preExecVersion !== 'v0'
  const isSimulated = success && support
  const received = balanceChange?.receive_token_list.find(({id}) => isSameAddress(id, receive_token.id))
  const receiveToken = {...receive_token, amount: received?.amount ?? 0}
  const minReceive = {...receive_token, amount: receive_token.min_amount || 0}
  // The simulation only sees what reaches the sender.
  const certain = isSimulated && isSameAddress(receiver, sender) ? receiveToken : minReceive
  return {
    payToken: pay_token,
    receiveToken,
    minReceive,
    slippageTolerance: isSimulated ? calcSlippageTolerance(received?.raw_amount, receive_token.min_raw_amount) : null,
    receiver,
    ...valueChange(pay_token, certain),
    balanceChange: {success, support},
  }
}

export function parseCrossToken({pay_token, receive_token, receiver}: TokenTrade): CrossChainAction {
  const change = valueChange(pay_token, {...receive_token, amount: receive_token.min_amount || 0})
  return {payToken: pay_token, receiveToken: receive_token, receiver, ...change}
}

export function parseCrossSwap({pay_token, receive_token, receiver}: TokenTrade): CrossChainAction {
  const change = valueChange(
    exactly(pay_token, pay_token.raw_amount),
    exactly(receive_token, receive_token.min_raw_amount),
  )
  return {payToken: pay_token, receiveToken: receive_token, receiver, ...change}
}

export function parseTokenOrder(order: ActionPayloads['swap_token_order']): TokenOrderAction {
  const {pay_token, receive_token, receiver, expire_at} = order
  const change = valueChange(exactly(pay_token, pay_token.raw_amount), exactly(receive_token, receive_token.raw_amount))
  return {payToken: pay_token, receiveToken: receive_token, receiver, ...change, expireAt: expire_at}
}

export function parseWrap({pay_token, receive_token, receiver}: TokenTrade): WrapAction {
  const slippageTolerance = calcSlippageTolerance(pay_token.raw_amount, receive_token.min_raw_amount)
  return {payToken: pay_token, receiveToken: receive_token, slippageTolerance, receiver}
}

/** What one party of a trade gives. */
interface Side {
  price: number
  /** Whole tokens. */
  amount: BigNumber.Value
}

function exactly({price, decimals}: TokenItem, rawAmount: TokenItem['raw_amount']): Side {
  return {price, amount: new BigNumber(rawAmount || 0).shiftedBy(-decimals)}
}

function valueChange(paid: Side, received: Side): ValueChange {
  const [from, to] = [usdValue(paid), usdValue(received)]
  // That nothing comes back is known without a price.
  const isAllLost = Number(paid.amount) > 0 && Number(received.amount) === 0
  return {usdValueDiff: to.minus(from).toFixed(), usdValuePercentage: isAllLost ? -1 : calcUSDValueChange(from, to)}
}

function usdValue({price, amount}: Side): BigNumber {
  return new BigNumber(amount).times(price || 0)
}

/** Something for nothing counts as a gain of 100 %. */
function calcUSDValueChange(from: BigNumber, to: BigNumber): number {
  if (from.isZero()) return to.isZero() ? 0 : 1
  return to.minus(from).div(from).toNumber()
}

/**
 * The fraction of the amount by which the minimum lies below it. Either may have been worked out from a number, which
 * has lost its last digits: that is no loss.
 */
function calcSlippageTolerance(amount: TokenItem['raw_amount'], minimum: string | undefined): number {
  const expected = new BigNumber(amount || 0)
  const shortfall = expected.minus(minimum || 0)
  return shortfall.gt(0) ? shortfall.div(expected).dp(12).toNumber() : 0
}
