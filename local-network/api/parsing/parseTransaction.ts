/*
 * Explains a transaction as one action, or as a list when it does several things. Wrappers come
 * off first, by recursion: a Safe execution gives way to the call that the Safe makes, and a
 * multicall to its inner calls. What is left goes through the parsers in turn, and a call that
 * none of them knows stays a plain contract_call.
 */
import type {RemoteAction, SingleAction} from '@/core/foundation/api/records/actions'
import {playTokenAbi} from '../../chain/abis'
import type {LocalChain} from '../../chain/LocalChain'
import type {TxCall} from '../simulation/simulate'
import type {World} from '../World'
import {parseNftCall} from './nftCalls'
import {type CallParser, decodeCall, type Reading, readAmount} from './Reading'
import {executedBySafe} from './safeCalls'
import {parsePermit2Approval, parsePermit2Revoke, parseTokenCall} from './tokenCalls'
import {parseBridgeDeposit, parseRoutedSwap, parseSwap, parseWrap} from './tradeCalls'

/** Data means nothing to an address without code. An empty payment to oneself only uses up a nonce. */
const parsePayment: CallParser = async reading => {
  const {chain, from, to, value, data} = reading
  if (data !== '0x' && (await chain.client.getCode({address: to}))) return undefined
  if (to === from && !value) return {type: 'cancel_tx', data: {}}
  const token = await readAmount(reading, chain.serverId, value)
  return token && {type: 'send_token', data: {to, token}}
}

/** The first that knows a call explains it. */
const PARSERS = [
  parseWrap,
  parsePayment,
  parseSwap,
  parseRoutedSwap,
  parseBridgeDeposit,
  parsePermit2Approval,
  parsePermit2Revoke,
  parseTokenCall,
  parseNftCall,
]

export async function parseTransaction(world: World, chain: LocalChain, {to, ...call}: TxCall): Promise<RemoteAction> {
  if (!to) return {type: 'deploy_contract', data: {}}
  const actions = await parseCalls({world, chain, to, ...call})
  // An empty multicall gives no actions, so the default takes their place. A single action is
  // returned bare, not as a list of one.
  const [first = {type: 'contract_call'}, second] = actions
  return second ? {type: 'multi_actions', data: actions} : first
}

async function parseCalls(reading: Reading): Promise<SingleAction[]> {
  const execution = await executedBySafe(reading.chain, reading)
  if (execution) return parseCalls(execution)
  const batch = reading.value ? undefined : decodeCall(playTokenAbi, reading.data)
  if (batch?.functionName === 'multicall') {
    // The inner calls keep the sender and target of the outer one, and their order.
    return (await Promise.all(batch.args[0].map(data => parseCalls({...reading, data})))).flat()
  }
  // The order of the parsers is a rule. A bare payment to the wrapped coin is a wrap, but
  // parsePayment would call it a send if it came before parseWrap.
  for (const parse of PARSERS) {
    const action = await parse(reading)
    if (action) return [action]
  }
  return [{type: 'contract_call'}]
}
