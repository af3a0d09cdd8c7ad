import {type Address, decodeFunctionData, erc20Abi, isAddress, isHex, toFunctionSelector} from 'viem'
import {isRecord} from '@/core/foundation/isRecord'
import type {LocalChain} from '../chain/LocalChain'
import {lowerCase} from '../chain/lowerCase'

const BALANCE_OF = new RegExp(`^${toFunctionSelector('balanceOf(address)')}[0-9a-f]{64}$`, 'i')

/**
 * A wallet asks the node of a network that was added by hand, never the remote API. So it is the node that hands out
 * play money there, to whoever's balance the JSON-RPC requests ask for.
 */
export async function welcomeOwners(chain: LocalChain, requests: unknown) {
  const owners = [requests].flat().flatMap(request => findOwner(request) ?? [])
  await Promise.all(owners.map(owner => chain.welcome(lowerCase(owner))))
}

function findOwner(request: unknown): Address | undefined {
  const {method, params} = isRecord(request) ? request : {}
  const [first]: unknown[] = Array.isArray(params) ? params : []
  if (method === 'eth_getBalance' && typeof first === 'string' && isAddress(first, {strict: false})) return first
  const data = method === 'eth_call' && isRecord(first) ? first.data : undefined
  if (!isHex(data) || !BALANCE_OF.test(data)) return undefined
  const call = decodeFunctionData({abi: erc20Abi, data})
  return call.functionName === 'balanceOf' ? call.args[0] : undefined
}
