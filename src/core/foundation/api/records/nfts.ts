import type {TokenItem} from '../TokenItem'

export interface NFTCollection {
  id: string
  chain: string
  chain_id?: string
  name: string
  symbol?: string
  logo_url?: string
  floor_price?: number
  floor_price_token?: TokenItem
  /** The coin in which `floor_price` is given. */
  native_token?: Pick<TokenItem, 'symbol'>
  is_verified?: boolean
  is_suspicious?: boolean
  is_core?: boolean
}

export interface NFTItem {
  id: string
  chain: string
  contract_id: string
  inner_id: string
  token_id?: string
  name: string
  contract_name: string
  collection_name?: string
  description?: string
  total_supply?: string
  /** Chain server id and collection id, joined by ":". */
  collection_id?: string
  collection?: NFTCollection | null
  amount: number
  is_core?: boolean
  is_erc721?: boolean
  is_erc1155?: boolean
  content: string
  content_type?: string
  thumbnail_url?: string
  detail_url?: string
  usd_price?: number
  /** With what it was bought, and on which day. */
  pay_token?: (TokenItem & {date_at?: string}) | null
}

/** An NFT in the list of an address. A collection or a payment that is not known may be an empty record. */
export interface ListedNFT extends Omit<NFTItem, 'collection' | 'pay_token'> {
  collection?: (Partial<NFTCollection> & {nft_list?: NFTItem[]}) | null
  pay_token?: Partial<TokenItem> | null
}
