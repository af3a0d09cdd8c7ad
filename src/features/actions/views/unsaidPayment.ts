import {byKind, type KindTable} from '@/core/actions/byKind'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {Optional} from '@/core/foundation/lists'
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
  swapLimitPay: ({payToken}) => [payToken],
}

/**
 * The coins that a transaction takes along while none of its actions tells of any. An honest approval takes none, but a
 * false token's may, and where nothing can be simulated no balance change would show it.
 */
export function unsaidPaymentLine(actions: readonly ParsedActionData[], {value}: ApiTx, chain: Chain): Optional<Line> {
  const isSaid = actions.some(
    action =>
      action.contractCall ||
      action.common ||
      byKind(PAID, action, undefined)?.some(({id}) => id === chain.nativeTokenAddress),
  )
  return !isSaid && nativePaymentLine({payNativeTokenAmount: value, nativeTokenSymbol: chain.nativeTokenSymbol})
}
