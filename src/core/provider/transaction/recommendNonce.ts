import {numberToHex} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {t} from '@/i18n'
import {requestETHRpc} from '../inApp/requestETHRpc'

export interface NonceQuery {
  from: string
  chainId: ChainId
  account?: KeyringAccount | null
}

/** How many transactions of the sender the chain has mined, which is the first nonce that it has not used. */
export async function countMined({from, chainId, account}: NonceQuery): Promise<number> {
  const chain = findChain({id: chainId})
  if (!chain) throw new Error(t('background.error.invalidChainId'))
  const call = {method: 'eth_getTransactionCount', params: [from, 'latest']}
  return Number(await requestETHRpc<string>(call, chain.serverId, account))
}

export async function getRecommendNonce(query: NonceQuery): Promise<string> {
  return nextNonce(query, await countMined(query))
}

export function nextNonce({from, chainId}: NonceQuery, mined: number): string {
  return numberToHex(transactionHistoryService.getNonceByChain(from, chainId, mined))
}
