/*
 * Supplies a placeholder for each kind of fetched list: tokens, NFTs and protocols. Its marker id
 * also fills the text fields, while numbers are zero and flags false, so each one satisfies the
 * full record type.
 */
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

/**
 * An owner without tokens, NFTs or positions has one of these as the only row. It keeps the empty list fresh and never
 * reaches a list.
 */
export const EMPTY_TOKEN_ITEM_ID = 'ferno-empty-token-item-id'
/**
 * These ids end up in stored rows: after a change here, placeholders written earlier would no
 * longer match.
 */
export const EMPTY_NFT_ITEM_ID = 'ferno-empty-nft-item-id'
export const EMPTY_PROTOCOL_ITEM_ID = 'ferno-empty-protocol-item-id'

/**
 * With an amount of 0 it never counts as a held token in CopyTradingBuyItemEntity, yet its row
 * still shows there that the owner's list is fresh.
 */
export const EMPTY_TOKEN_ITEM: TokenItem = {
  id: EMPTY_TOKEN_ITEM_ID,
  chain: EMPTY_TOKEN_ITEM_ID,
  symbol: EMPTY_TOKEN_ITEM_ID,
  display_symbol: EMPTY_TOKEN_ITEM_ID,
  optimized_symbol: EMPTY_TOKEN_ITEM_ID,
  name: EMPTY_TOKEN_ITEM_ID,
  logo_url: EMPTY_TOKEN_ITEM_ID,
  amount: 0,
  decimals: 0,
  price: 0,
  time_at: 0,
  is_core: false,
  is_verified: false,
  is_wallet: false,
}

export const EMPTY_NFT_ITEM: NFTItem = {
  id: EMPTY_NFT_ITEM_ID,
  chain: EMPTY_NFT_ITEM_ID,
  contract_id: EMPTY_NFT_ITEM_ID,
  inner_id: EMPTY_NFT_ITEM_ID,
  name: EMPTY_NFT_ITEM_ID,
  contract_name: EMPTY_NFT_ITEM_ID,
  description: EMPTY_NFT_ITEM_ID,
  content: EMPTY_NFT_ITEM_ID,
  detail_url: EMPTY_NFT_ITEM_ID,
  content_type: 'image_url',
  amount: 0,
  is_erc721: false,
}

export const EMPTY_PROTOCOL_ITEM: ComplexProtocol = {
  id: EMPTY_PROTOCOL_ITEM_ID,
  chain: EMPTY_PROTOCOL_ITEM_ID,
  name: EMPTY_PROTOCOL_ITEM_ID,
  site_url: EMPTY_PROTOCOL_ITEM_ID,
  logo_url: EMPTY_PROTOCOL_ITEM_ID,
  has_supported_portfolio: false,
  tvl: 0,
  portfolio_item_list: [],
}
