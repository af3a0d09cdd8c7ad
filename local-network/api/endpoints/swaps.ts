/*
 * Serves token swaps: the exchanges on offer, quotes, the slippage to allow, and a history of
 * trades. A wallet reports a trade after sending it; the reports gather in a list that the history
 * route later reads together with the address asked for.
 */
import type {SlippageCheck, SwapTradePage} from '@/core/foundation/api/records/swap'
import {unixNow} from '@/core/foundation/unixNow'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {quoteSwap} from '../swaps/quoteSwap'
import {ROUTERS} from '../swaps/routers'
import {readSwapHistory, type SwapReport} from '../swaps/swapHistory'
import {findChain, findChainById, type World} from '../World'

export function swapEndpoints(world: World): Endpoints {
  // Kept in memory for as long as these endpoints live, in the order of arrival.
  const reports: SwapReport[] = []
  return {
    'GET /v1/wallet/supported_dex_list': () => ({dex_list: ROUTERS.map(({dexId}) => dexId)}),
    'GET /v1/wallet/swap_quote': args => quoteSwap(world, args),
    'GET /v1/wallet/suggest_slippage': args => ({suggest_slippage: neededSlippage(world, args)}),
    'GET /v1/wallet/check_slippage': (args): SlippageCheck => {
      // The same figure that suggest_slippage gives, so a wallet that takes the suggestion passes
      // the check.
      const needed = neededSlippage(world, args)
      return {is_valid: args.number('slippage', 0) >= needed, suggest_slippage: needed}
    },
    'POST /v1/wallet/swap_trade': args => {
      // The hash identifies a trade. The first report stays, with its time, and a repeated one is
      // dropped but still answered as usual.
      const report = readReport(world, args)
      // One whose answer was lost comes again.
      if (!reports.some(({hash}) => hash === report.hash)) reports.push(report)
      return {}
    },
    'GET /v1/wallet/swap_trade_list': async (args): Promise<SwapTradePage> => {
      const trades = await readSwapHistory(world, args.address('user_addr'), reports)
      return {history_list: args.page(trades), total_cnt: trades.length}
    },
  }
}

/** As a fraction. The leaf's price jumps more than the dollar's, and wrapping has no price at all. */
function neededSlippage(world: World, args: Arguments): number {
  const {leaf, dollar} = findChain(world, args).contracts
  const pair = [args.text('from_token_id'), args.text('to_token_id')].map(id => id.toLowerCase())
  // The leaf is tested first, so leaf against dollar needs 0.01, the dollar against the coin
  // 0.005, and the coin against its wrapped form 0.
  if (pair.includes(leaf)) return 0.01
  return pair.includes(dollar) ? 0.005 : 0
}

function readReport(world: World, args: Arguments): SwapReport {
  // Sender and chain come from the transaction, the tokens and amounts from the quote. The time is
  // that of the report, not of the block.
  const [tx, quote] = [args.record('tx'), args.record('quote')]
  return {
    owner: tx.address('from'),
    chainId: findChainById(world, Number(tx.quantity('chainId'))).id,
    hash: args.hash('tx_id'),
    time: unixNow(),
    payId: quote.text('pay_token_id'),
    receiveId: quote.text('receive_token_id'),
    amounts: {
      pay_token_amount: quote.number('pay_token_amount', 0),
      receive_token_amount: quote.number('receive_token_amount', 0),
    },
  }
}
