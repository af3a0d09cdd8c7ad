import {numberToHex} from 'viem/utils'
import {add0x} from '@/core/foundation/format/address'

export function makeTransactionId(address: string, nonce: number | string, chain: string): string {
  return `${address}_${typeof nonce === 'number' ? numberToHex(nonce) : add0x(nonce)}_${chain}`
}

const TOKEN_REVOKES = ['type_cancel_token_approval']
const NFT_REVOKES = ['type_cancel_single_nft_approval', 'type_cancel_nft_collection_approval']
const TOKEN_FLAGS = [...TOKEN_REVOKES, 'type_send', 'type_token_approval']
const NFT_FLAGS = [...NFT_REVOKES, 'type_single_nft_approval', 'type_nft_collection_approval', 'type_nft_send']

/** How analytics file a signature, by the flags of the transaction's explanation. */
export function varyTxSignType(explanation?: Record<string, unknown> | null) {
  const hasAny = (flags: string[]) => flags.some(flag => explanation?.[flag])
  const isToken = hasAny(TOKEN_FLAGS)
  const isNFT = hasAny(NFT_FLAGS)
  if (!hasAny([...TOKEN_REVOKES, ...NFT_REVOKES])) return {gaCategory: 'Send', gaAction: 'signTx', isToken, isNFT}
  const revoked = [isToken && 'Token', isNFT && 'NFT'].filter(Boolean).join('And')
  return {gaCategory: 'Security', gaAction: `signDecline${revoked}Approval`, isToken, isNFT}
}
