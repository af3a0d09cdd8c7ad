/*
 * Explains transfers, approvals and revokes of fungible tokens, made at the token or through
 * Permit2. At the token, the address called is the token itself, while Permit2 names it in the
 * arguments. The two Permit2 parsers share its approve function by amount: zero is a revoke and
 * anything else an approval, so they never both explain one call.
 */
import {type Address, parseAbi} from 'viem'
import type {TokenAllowance} from '@/core/foundation/api/records/actions'
import {permit2Abi} from '../../chain/abis'
import {lowerCase} from '../../chain/lowerCase'
import {PLACED} from '../../chain/parties'
import {type CallParser, decodeCall, type Reading, readAmount} from './Reading'

const TOKEN_FUNCTIONS = parseAbi([
  'function transfer(address to, uint256 amount)',
  'function approve(address spender, uint256 amount)',
  'function increaseAllowance(address spender, uint256 increment)',
])

export const parseTokenCall: CallParser = async reading => {
  const call = reading.value ? undefined : decodeCall(TOKEN_FUNCTIONS, reading.data)
  if (!call) return undefined
  const [party, amount] = call.args
  const token = await readAmount(reading, reading.to, amount)
  // NFT contracts share the selector of approve. Giving nothing for an address that is no token
  // leaves the call to the NFT parser.
  if (!token) return undefined
  if (call.functionName === 'transfer') return {type: 'send_token', data: {to: lowerCase(party), token}}
  // Raising an allowance by 0 takes nothing away, so only an approve of 0 is a revoke.
  const isRevoke = call.functionName === 'approve' && !amount
  return {type: isRevoke ? 'revoke_token' : 'approve_token', data: {spender: lowerCase(party), token}}
}

/** An allowance in Permit2 lets its spender take as much as one in the token itself. */
export const parsePermit2Approval: CallParser = async reading => {
  const call = reading.to === PLACED.Permit2 ? decodeCall(permit2Abi, reading.data) : undefined
  if (call?.functionName !== 'approve') return undefined
  const [id, spender, amount] = call.args
  const token = amount ? await readAmount(reading, id, amount) : undefined
  return token && {type: 'approve_token', data: {spender: lowerCase(spender), token}}
}

export const parsePermit2Revoke: CallParser = async reading => {
  const revokes: TokenAllowance[] = []
  for (const pair of findRevokedPairs(reading)) {
    const token = await readAmount(reading, pair.token, 0n)
    // One unreadable token leaves the whole call unexplained, since a shorter list would hide a
    // revoke.
    if (!token) return undefined
    revokes.push({spender: lowerCase(pair.spender), token})
  }
  const [first, second] = revokes
  if (second) return {type: 'permit2_batch_revoke_token', data: {revoke_list: revokes}}
  return first && {type: 'permit2_revoke_token', data: first}
}

/**
 * An approve of 0 is treated like a lockdown of one pair, so both end in the same list. An empty
 * list leaves the call unexplained.
 */
function findRevokedPairs({to, data}: Reading): readonly {token: Address; spender: Address}[] {
  const call = to === PLACED.Permit2 ? decodeCall(permit2Abi, data) : undefined
  if (call?.functionName === 'lockdown') return call.args[0]
  if (call?.functionName !== 'approve') return []
  const [token, spender, amount] = call.args
  return amount ? [] : [{token, spender}]
}
