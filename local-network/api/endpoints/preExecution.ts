/*
 * Runs a transaction in simulation before it is signed and reports whether it succeeds, what it
 * moves, what gas it needs and which nonce to use. Both routes share one run. The full answer
 * carries a failure inside the record, while the gas estimate turns it into an error. Transactions
 * that the wallet still waits for are sorted out first, because they bear on both the simulation
 * and the nonce.
 */
import {randomUUID} from 'node:crypto'
import {formatEther, toHex} from 'viem'
import type {GasEstimate, PreExecResult} from '@/core/foundation/api/records/transactions'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {payerOf} from '../parsing/safeCalls'
import {describeBalanceChange} from '../simulation/balanceChange'
import {readTxCall, simulate, simulateDelegateCall} from '../simulation/simulate'
import {gasPriceOf} from '../sponsors/gasCosts'
import {coinOf, tokenItem} from '../tokens'
import {findChainById, type World} from '../World'

/**
 * A call that uses exactly this much gets it as its limit, without headroom.
 */
const TRANSFER_GAS = 21_000
/** A call needs more gas than it ends up using: refunds come last, and each inner call holds some back. */
const HEADROOM = 1.3
/**
 * The one code for each failed run; the reason is in the message beside it.
 */
const REVERTED = 1000

export function preExecutionEndpoints(world: World): Endpoints {
  return {
    'POST /v1/wallet/pre_exec_tx': args => preExecute(world, args),
    'POST /v1/wallet/estimate_gas': async (args): Promise<GasEstimate> => {
      const {gas} = await preExecute(world, args)
      if (gas.error) throw new ApiError(gas.error.msg)
      return {gas_used: gas.gas_used, safe_gas_used: gas.gas_limit}
    },
  }
}

async function preExecute(world: World, args: Arguments): Promise<PreExecResult> {
  const tx = args.record('tx')
  const chain = findChainById(world, Number(tx.quantity('chainId')))
  const call = readTxCall(tx)
  await chain.welcome(call.from)
  const nextNonce = await chain.client.getTransactionCount({address: call.from})
  // Their number also moves the recommended nonce: with next nonce 5 and pending nonces 5 and 6 it
  // is 7.
  const pending = stillPending(args.records('pending_tx_list'), chain.id, nextNonce)
  // Pending transactions are passed on for an ordinary call only; a delegate call is simulated
  // without them.
  const outcome = args.flag('delegate_call')
    ? await simulateDelegateCall(chain, call)
    : await simulate(chain, call, pending.map(readTxCall))

  const {success} = outcome
  const error = success ? null : {code: REVERTED, msg: outcome.reason}
  const payer = await payerOf(chain, call)
  // A failed call moves nothing, so it is described with no movements, and its gas, limit and
  // ratio below come out as zero.
  const change = await describeBalanceChange(world, chain, payer, success ? outcome.movements : [])
  const used = success ? Number(outcome.gasUsed) : 0
  // A use of 21000 stays 21000, while 50000 becomes 65000.
  const limit = used === TRANSFER_GAS ? used : Math.ceil(used * HEADROOM)
  // Multiplied as whole numbers of the smallest unit and converted last, so no precision is lost
  // on the way.
  const cost = Number(formatEther(BigInt(used) * gasPriceOf(tx)))
  return {
    pre_exec_version: 'v2',
    trace_id: randomUUID(),
    pre_exec: {success, error},
    balance_change: {...change, success, error},
    support_balance_change: true,
    native_token: tokenItem(world, chain, coinOf(chain)),
    gas: {
      success,
      error,
      gas_used: used,
      gas_limit: limit,
      gas_ratio: used ? limit / used : 0,
      estimated_gas_used: used,
      estimated_gas_cost_value: cost,
      estimated_gas_cost_usd_value: cost * chain.coin.price,
      estimated_seconds: 0,
    },
    recommend: {gas: toHex(limit), nonce: toHex(nextNonce + pending.length)},
  }
}

/**
 * A wallet lists what it waits for on all chains, also what has been mined meanwhile or replaced. Of the transactions
 * with one nonce, the one that pays most will be mined.
 */
function stillPending(txs: Arguments[], chainId: number, nextNonce: number): Arguments[] {
  const nonceOf = (tx: Arguments) => Number(tx.quantity('nonce'))
  // Within one nonce the cheapest comes first, which the next step relies on.
  const waiting = txs
    .filter(tx => Number(tx.quantity('chainId')) === chainId && nonceOf(tx) >= nextNonce)
    .sort((one, other) => nonceOf(one) - nonceOf(other) || Number(gasPriceOf(one) - gasPriceOf(other)))
  // A later entry replaces an earlier one with the same key, so the best paying remains: nonce 5
  // at prices 1 and 2 and nonce 6 at price 1 leave 5 at 2 and 6 at 1, still in order of nonce.
  return [...new Map(waiting.map(tx => [nonceOf(tx), tx])).values()]
}
