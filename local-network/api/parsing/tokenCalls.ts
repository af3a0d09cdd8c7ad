import {type Address, erc20Abi} from 'viem'
import type {TokenAllowance} from '@/core/foundation/api/records/actions'
import {permit2Abi} from '../../chain/abis'
import {lowerCase} from '../../chain/lowerCase'
import {PLACED} from '../../chain/parties'
import {type CallParser, decodeCall, type Reading, readAmount} from './Reading'

export const parseTokenCall: CallParser = async reading => {
  const call = decodeCall(erc20Abi, reading.data)
  if (reading.value || (call?.functionName !== 'transfer' && call?.functionName !== 'approve')) return undefined
  const [party, amount] = call.args
  const token = await readAmount(reading, reading.to, amount)
  if (!token) return undefined
  if (call.functionName === 'transfer') return {type: 'send_token', data: {to: lowerCase(party), token}}
  return {type: amount ? 'approve_token' : 'revoke_token', data: {spender: lowerCase(party), token}}
}

export const parsePermit2Revoke: CallParser = async reading => {
  const revokes: TokenAllowance[] = []
  for (const pair of findRevokedPairs(reading)) {
    const token = await readAmount(reading, pair.token, 0n)
    if (!token) return undefined
    revokes.push({spender: lowerCase(pair.spender), token})
  }
  const [first, second] = revokes
  if (second) return {type: 'permit2_batch_revoke_token', data: {revoke_list: revokes}}
  return first && {type: 'permit2_revoke_token', data: first}
}

function findRevokedPairs({to, data}: Reading): readonly {token: Address; spender: Address}[] {
  const call = to === PLACED.Permit2 ? decodeCall(permit2Abi, data) : undefined
  if (call?.functionName === 'lockdown') return call.args[0]
  if (call?.functionName !== 'approve') return []
  const [token, spender, amount] = call.args
  return amount ? [] : [{token, spender}]
}
