import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {getRecommendNonce as readNextNonce} from '@/core/provider/transaction/recommendNonce'

interface OnChain {
  chainId: ChainId
  account: KeyringAccount
}

/** Wei, as 0x-hex. An answer that is no number fails: it would pass every check of the balance. */
export async function getNativeTokenBalance({address, chainId, account}: OnChain & {address: string}): Promise<string> {
  const chain = requireChain(chainId)
  const call = {method: 'eth_getBalance', params: [address, 'latest']}
  const balance = await requestETHRpc<string | null>(call, chain.serverId, account)
  if (!balance || Number.isNaN(Number(balance))) throw new Error(`${chain.name} did not tell the balance`)
  return balance
}

/** The next nonce of the sender, as 0x-hex. A Safe sends nothing itself: its contract counts a nonce of its own. */
export async function getRecommendNonce({tx, chainId, account}: OnChain & {tx: Pick<ApiTx, 'from'>}): Promise<string> {
  if (account.type === KEYRING_TYPE.GnosisKeyring) return '0x0'
  return readNextNonce({from: tx.from, chainId: requireChain(chainId).id, account})
}

function requireChain(chainId: ChainId): Chain {
  const chain = findChain({id: chainId})
  if (!chain) throw new Error('chain not found')
  return chain
}
