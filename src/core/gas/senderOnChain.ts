import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {countMined, nextNonce} from '@/core/provider/transaction/recommendNonce'
import type {TxDraft} from './draft/TxDraft'

export type SenderNonce = Pick<TxDraft, 'mined' | 'recommendNonce'>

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

/**
 * The sender's next nonce, and the count that it follows from. A Safe sends nothing itself: its contract counts a nonce of
 * its own.
 */
export async function readNonce({tx, chainId, account}: OnChain & {tx: Pick<ApiTx, 'from'>}): Promise<SenderNonce> {
  if (account.type === KEYRING_TYPE.GnosisKeyring) return {mined: 0, recommendNonce: '0x0'}
  const sender = {from: tx.from, chainId: requireChain(chainId).id, account}
  const mined = await countMined(sender)
  return {mined, recommendNonce: nextNonce(sender, mined)}
}

function requireChain(chainId: ChainId): Chain {
  const chain = findChain({id: chainId})
  if (!chain) throw new Error('chain not found')
  return chain
}
