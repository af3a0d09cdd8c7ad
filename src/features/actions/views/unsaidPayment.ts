import {BigNumber} from 'bignumber.js'
import {byKind, type KindTable} from '@/core/actions/byKind'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {Optional} from '@/core/foundation/lists'
import {weiToTokens} from '@/core/gas/units'
import {nativePaymentLine} from './calls'
import type {Line} from './Line'

/** Kinds that are not listed tell of no payment. */
const PAID: Partial<KindTable<undefined, TokenItem[]>> = {
  send: ({token}) => [token],
  swap: ({payToken}) => [payToken],
  crossToken: ({payToken}) => [payToken],
  crossSwapToken: ({payToken}) => [payToken],
  wrapToken: ({payToken}) => [payToken],
  unWrapToken: ({payToken}) => [payToken],
  multiSwap: ({payTokenList}) => payTokenList,
  swapLimitPay: ({payToken}) => [{...payToken, amount: payToken.max_amount}],
}

/** The remote API rounds its amounts. */
const ROUNDING = 1e-6

/**
 * All coins that a transaction takes along, if its actions tell of fewer. An honest approval takes none, but a false
 * token's may, and a bridge may add a fee. Where nothing can be simulated, no balance change would show it.
 */
export function unsaidPaymentLine(actions: readonly ParsedActionData[], {value}: ApiTx, chain: Chain): Optional<Line> {
  const paid = actions.flatMap(action => byKind(PAID, action, undefined) ?? [])
  const said = BigNumber.sum(0, ...paid.filter(({id}) => id === chain.nativeTokenAddress).map(({amount}) => amount))
  const isSaid =
    actions.some(({contractCall, common}) => contractCall || common) ||
    weiToTokens(value || 0).lte(said.times(1 + ROUNDING))
  return !isSaid && nativePaymentLine({payNativeTokenAmount: value, nativeTokenSymbol: chain.nativeTokenSymbol})
}
