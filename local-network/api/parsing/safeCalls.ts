import type {LocalChain} from '../../chain/LocalChain'
import {lowerCase} from '../../chain/lowerCase'
import {isSafe} from '../../safe/createSafe'
import {safeAbi} from '../../safe/safeOnChain'
import type {TxCall} from '../simulation/simulate'
import {decodeCall} from './Reading'

/** Anybody may write such data into a payment: only a Safe carries it out, and only without coins is that all it does. */
async function findExecution(chain: LocalChain, {to, value, data}: TxCall) {
  const call = decodeCall(safeAbi, data)
  if (!to || value || call?.functionName !== 'execTransaction' || !(await isSafe(chain, to))) return undefined
  return {safe: to, args: call.args}
}

/** Whose money the call moves: an owner who has a Safe carry out a transaction pays only for the gas. */
export async function payerOf(chain: LocalChain, call: TxCall) {
  return (await findExecution(chain, call))?.safe ?? call.from
}

/**
 * What the call has a Safe do. Nothing if the Safe runs somebody else's code as its own, which could do anything, or
 * pays for the gas besides.
 */
export async function executedBySafe<Call extends TxCall>(chain: LocalChain, call: Call) {
  const execution = await findExecution(chain, call)
  if (!execution) return undefined
  const [to, value, data, operation, , , gasPrice] = execution.args
  return operation || gasPrice ? undefined : {...call, from: execution.safe, to: lowerCase(to), value, data}
}
