import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {messageOf} from '@/core/foundation/errors'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {getRecommendNonce as readNextNonce} from '@/core/provider/transaction/recommendNonce'

interface OnChain {
  chainId: ChainId
  account: KeyringAccount
}

/** The chain's node failed, not the remote API: a custom RPC endpoint may be to blame. */
export class NodeReadError extends Error {
  override name = 'NodeReadError'
}

/** Wei, as 0x-hex. An answer that is no number fails: it would pass every check of the balance. */
export function getNativeTokenBalance({address, chainId, account}: OnChain & {address: string}): Promise<string> {
  const call = {method: 'eth_getBalance', params: [address, 'latest']}
  return askNode(chainId, async chain => {
    const balance = await requestETHRpc<string | null>(call, chain.serverId, account)
    if (!balance || Number.isNaN(Number(balance))) throw new Error(`${chain.name} did not tell the balance`)
    return balance
  })
}

/** The next nonce of the sender, as 0x-hex. A Safe sends nothing itself: its contract counts a nonce of its own. */
export async function getRecommendNonce({tx, chainId, account}: OnChain & {tx: Pick<ApiTx, 'from'>}): Promise<string> {
  if (account.type === KEYRING_TYPE.GnosisKeyring) return '0x0'
  return askNode(chainId, () => readNextNonce({from: tx.from, chainId, account}))
}

async function askNode(chainId: ChainId, read: (chain: Chain) => Promise<string>): Promise<string> {
  const chain = findChain({id: chainId})
  if (!chain) throw new Error('chain not found')
  try {
    return await read(chain)
  } catch (cause) {
    throw new NodeReadError(messageOf(cause), {cause})
  }
}
