import type {Account} from '@/core/accounts/Account'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {ChainEnum, ChainId} from '@/core/foundation/chains/Chain'

/** What is already known of a send when its form opens. */
export interface SendScreenParams {
  chainEnum?: ChainEnum
  tokenId?: string
  toAddress?: string
  /** Of the account that was chosen as the recipient. */
  addressBrandName?: string
  addrDesc?: AddrDescription
  /** The queued transaction of a Safe that the send replaces. */
  safeInfo?: {address: string; nonce: number; chainId: ChainId}
  /** Leads to the form for NFTs. */
  nftItem?: NFTItem
  collectionName?: string
  /** Holds the NFT. */
  fromAccount?: Account
}
