import type {Chain} from '@/core/foundation/chains/Chain'
import {SafeApiKit} from '../client/SafeApiKit'
import type {SafeBasicInfo, SafeTransactionRecord} from '../client/safeRecords'
import {verifiedTransactions} from './verifiedRecords'

/**
 * The queued transactions that an owner's key has confirmed, whoever else has. The next nonce follows from these alone:
 * the service could make up any other, and with a nonce behind it a payment would never be executed.
 */
export async function readConfirmedQueue(info: SafeBasicInfo, {id, network}: Chain): Promise<SafeTransactionRecord[]> {
  const {results} = await new SafeApiKit(network).getPendingTransactions(info.address, info.nonce)
  const groups = await verifiedTransactions({info, chainId: id}, results)
  return groups.flatMap(({txs}) => txs).filter(({confirmations}) => confirmations.length)
}
