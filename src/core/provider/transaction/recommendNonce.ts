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

/** The next nonce: the node does not know what this wallet has sent but not yet seen mined. */
export async function getRecommendNonce({from, chainId, account}: NonceQuery): Promise<string> {
  const chain = findChain({id: chainId})
  if (!chain) throw new Error(t('background.error.invalidChainId'))
  const call = {method: 'eth_getTransactionCount', params: [from, 'latest']}
  const onChain = Number(await requestETHRpc<string>(call, chain.serverId, account))
  const local = transactionHistoryService.getNonceByChain(from, chainId) ?? 0
  return numberToHex(Math.max(onChain, local))
}
