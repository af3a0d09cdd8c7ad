import {lowerCase} from '../../chain/lowerCase'
import {safeAbi} from '../../safe/safeOnChain'
import type {TxCall} from '../simulation/simulate'
import {decodeCall} from './Reading'

function decodeExecution({data}: TxCall) {
  const call = decodeCall(safeAbi, data)
  return call?.functionName === 'execTransaction' ? call.args : undefined
}

/** Whose money the call moves: an owner who has a Safe carry out a transaction pays only for the gas. */
export const payerOf = (call: TxCall) => (call.to && decodeExecution(call) ? call.to : call.from)

/** What the call has a Safe do. Nothing if the Safe runs somebody else's code as its own, which could do anything. */
export function executedBySafe<Call extends TxCall>(call: Call) {
  const [to, value, data, operation] = decodeExecution(call) ?? []
  if (!call.to || !to || value === undefined || !data || operation !== 0) return undefined
  return {...call, from: call.to, to: lowerCase(to), value, data}
}
