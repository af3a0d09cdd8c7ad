/** How screens reach chains, and the signing of what they have had approved. */

import {erc20Abi} from 'viem'
import {encodeFunctionData} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx, GasLevel} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId, ChainServerId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {add0x, isValidHexAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'
import {ethSendTransaction as signAndSend} from './controller/ethSendTransaction'
import {requestETHRpc} from './inApp/requestETHRpc'
import type {ProviderRequest} from './ProviderRequest'
import {isSignTxResult} from './push/approvedTransaction'
import {getRecommendNonce} from './transaction/recommendNonce'

type MaybeAccount = KeyringAccount | null | undefined

/** `customGas`: wei for a unit of gas. */
type GasMarketQuery =
  {chain: Chain; tx: ApiTx; customGas?: number} | {chainId: ChainServerId; tx?: undefined; customGas?: number}

const ZERO_ADDRESS = `0x${'0'.repeat(40)}`

/** As the chain gives it: 0x-hex. */
export async function getERC20Allowance(
  chainServerId: ChainServerId,
  tokenAddress: string,
  spender: string,
  owner: string | undefined,
  account: MaybeAccount,
): Promise<string> {
  if (!account) throw new Error(t('background.error.noCurrentAccount'))
  if (!findChain({serverId: chainServerId})) throw new Error(t('background.error.invalidChainId'))
  const args = [add0x(owner || account.address), add0x(spender)] as const
  const data = encodeFunctionData({abi: erc20Abi, functionName: 'allowance', args})
  const call = {method: 'eth_call', params: [{to: tokenAddress, data}, 'latest']}
  return requestETHRpc<string>(call, chainServerId, account)
}

interface Approval {
  from: string
  /** The token contract. */
  to: string
  chainId: ChainId
  spender: string
  amount: string | bigint
}

export function generateApproveTokenTx({from, to, chainId, spender, amount}: Approval): ApiTx {
  const args = [add0x(spender), BigInt(amount)] as const
  return {from, to, chainId, value: '0x', data: encodeFunctionData({abi: erc20Abi, functionName: 'approve', args})}
}

/** Gas prices for a transaction, or for a chain. */
export async function gasMarketV2(query: GasMarketQuery, account?: MaybeAccount): Promise<GasLevel[]> {
  const {customGas} = query
  if (!query.tx) return openapi.gasMarketV2({customGas, chainId: query.chainId})
  const {chain, tx} = query
  const {from, to = '', value} = tx
  return openapi.gasMarketV2({
    customGas,
    chainId: chain.serverId,
    tx: {
      chainId: tx.chainId,
      data: tx.data || '0x',
      from,
      gas: tx.gas || '0x0',
      nonce: tx.nonce ?? (await getRecommendNonce({from, chainId: chain.id, account})),
      to: isValidHexAddress(to) ? to : ZERO_ADDRESS,
      value,
      gasPrice: tx.gasPrice || '0x0',
    },
  })
}

/**
 * For a transaction that was approved already: nobody is asked. A caller that may try again keeps its signing record,
 * by which the tries know of each other.
 */
export async function ethSendTransaction(
  request: ProviderRequest,
  {keepsRecord = false} = {},
): Promise<string | undefined> {
  const signingTxId = isSignTxResult(request.approvalRes) ? request.approvalRes.signingTxId : undefined
  try {
    return await signAndSend(request)
  } finally {
    if (signingTxId && !keepsRecord) transactionHistoryService.removeSigningTx(signingTxId)
  }
}
