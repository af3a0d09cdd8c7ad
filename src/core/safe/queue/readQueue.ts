import type {Chain} from '@/core/foundation/chains/Chain'
import {SafeApiKit} from '../client/SafeApiKit'
import type {SafeBasicInfo, SafeTransactionRecord} from '../client/safeRecords'
import {ownTransactions} from './ownSignatures'
import {verifiedTransactions} from './verifiedRecords'

/** What waits in a Safe's queue, whoever has confirmed it: a new payment must not take the place of any. */
export async function readQueue(info: SafeBasicInfo, {id, network}: Chain): Promise<SafeTransactionRecord[]> {
  const {results} = await new SafeApiKit(network).getPendingTransactions(info.address, info.nonce)
  const groups = await verifiedTransactions({info, chainId: id}, [...results, ...ownTransactions(info.address, id)])
  return groups.flatMap(({txs}) => txs)
}
