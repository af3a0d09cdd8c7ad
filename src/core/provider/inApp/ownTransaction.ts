/** What the transactions have in common that the wallet puts together itself. */

import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainServerId} from '@/core/foundation/chains/Chain'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {t} from '@/i18n'
import {sendRequest} from './sendRequest'

/** The approval adds the nonce, the gas limit and the fee. The marks tell it which form the transaction comes from. */
export type OwnTx = ApiTx & Record<string, unknown>

interface TransactionCall {
  $ctx?: RequestContext
  method: 'eth_sendTransaction'
  params: [OwnTx]
}

/** A transaction that is only built comes back unsent. One that was sent gives its hash. */
type SentOrBuilt<IsBuild extends boolean> = IsBuild extends true ? TransactionCall : string

export interface OnChainAs {
  chainServerId: ChainServerId
  account: KeyringAccount | null | undefined
}

export interface Sender {
  account: KeyringAccount
  chain: Chain
}

/** A count of smallest units, or the number of an NFT. */
export type WholeNumber = string | number | bigint

export function checkedSender({account, chainServerId}: OnChainAs): Sender {
  if (!account) throw new Error(t('background.error.noCurrentAccount'))
  const chain = findChainByServerID(chainServerId)
  if (!chain?.id) throw new Error(t('background.error.invalidChainId'))
  return {account, chain}
}

export function checkedNftAbi(abi: string): 'ERC721' | 'ERC1155' {
  if (abi === 'ERC721' || abi === 'ERC1155') return abi
  throw new Error(t('background.error.unknownAbi'))
}

/** `BigInt` alone reads an empty text as 0, which would name another NFT, and takes a number that has lost digits. */
export function toUint(value: WholeNumber | null | undefined): bigint {
  const isExact = typeof value !== 'number' || Number.isSafeInteger(value)
  if (isExact && /^(\d+|0x[0-9a-f]+)$/i.test(String(value))) return BigInt(String(value))
  throw new Error(`"${value}" is not a whole number`)
}

export function sendOrBuild<IsBuild extends boolean = false>(
  sender: Sender,
  fields: Partial<OwnTx>,
  $ctx?: RequestContext,
  isBuild?: IsBuild,
): Promise<SentOrBuilt<IsBuild>>
export function sendOrBuild(
  {account, chain}: Sender,
  fields: Partial<OwnTx>,
  $ctx?: RequestContext,
  isBuild?: boolean,
) {
  const tx = {from: account.address, chainId: chain.id, ...fields}
  const data: TransactionCall = {$ctx, method: 'eth_sendTransaction', params: [tx]}
  return sendRequest({data, session: INTERNAL_REQUEST_SESSION, account}, isBuild)
}
