import {isRecord} from '@/core/foundation/isRecord'
import type {LocalChain} from '../chain/LocalChain'

/** The node also offers to sign for addresses and to change the chain: that is not for wallets. */
const OFFERED = /^(eth_(?!sign|accounts$|send(?!RawTransaction$))|net_|web3_)/

/** Hands a JSON-RPC request, or a list of them, to the chain's node. The answer may be an error record. */
export async function callNode(chain: LocalChain, request: unknown): Promise<unknown> {
  if (Array.isArray(request)) return Promise.all(request.map(single => callNode(chain, single)))
  const {id = null, method} = isRecord(request) ? request : {}
  if (typeof method !== 'string' || !OFFERED.test(method)) {
    return {jsonrpc: '2.0', id, error: {code: -32601, message: `the method ${method} is not available`}}
  }
  const reply = await fetch(chain.nodeUrl, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify(request),
  })
  return reply.json()
}
