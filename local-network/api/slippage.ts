import {ApiError} from './ApiError'
import type {Arguments} from './Arguments'

const PRECISION = 1_000_000

/** The least that the caller accepts of an amount, by the slippage that it sent. */
export function lessSlippage(amount: bigint, args: Arguments): bigint {
  const slippage = args.number('slippage', 0)
  if (slippage < 0 || slippage > 1) throw new ApiError('slippage must be a fraction')
  return (amount * BigInt(Math.round((1 - slippage) * PRECISION))) / BigInt(PRECISION)
}
