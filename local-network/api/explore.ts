/*
 * Answers a transaction hash with the node's replies for the transaction and its receipt, and an
 * address with the hashes of its indexed activity; any other kind or a malformed id gives
 * undefined.
 */
import {isAddress, isHash} from 'viem'
import type {LocalChain} from '../chain/LocalChain'
import {callNode} from './callNode'

/** A plain block explorer: what links to transactions and addresses open. */
export async function explore(chain: LocalChain, kind = '', id = ''): Promise<unknown> {
  if (kind === 'tx' && isHash(id)) {
    const ask = (method: string) => callNode(chain, {jsonrpc: '2.0', id: method, method, params: [id]})
    return Promise.all([ask('eth_getTransactionByHash'), ask('eth_getTransactionReceipt')])
  }
  // Without the strict check, an address passes in any letter case.
  if (kind === 'address' && isAddress(id, {strict: false})) {
    const transactions = (await chain.activity.of(id)).map(({hash}) => hash)
    return {chain: chain.name, address: id, transactions}
  }
  return undefined
}
