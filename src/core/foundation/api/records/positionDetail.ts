import type {TokenItem} from '../TokenItem'
import type {NFTCollection} from './nfts'

/** Seconds since the epoch, sometimes written as text. */
type Time = number | string

/** NFTs that lie in a DeFi position. */
export interface PositionNft {
  id: string
  amount: number
  collection?: PositionCollection | null
}

export type PositionCollection = Pick<
  NFTCollection,
  'id' | 'chain_id' | 'name' | 'symbol' | 'logo_url' | 'floor_price_token'
>

interface PositionFields {
  description: string
  supply_token_list: TokenItem[]
  borrow_token_list: TokenItem[]
  reward_token_list: TokenItem[]
  token_list: TokenItem[]
  health_rate: number
  debt_ratio: number
  unlock_at: Time

  // Vesting
  token: TokenItem & {claimable_amount?: number}
  end_at: Time
  daily_unlock_amount: number

  // Options
  type: string
  strike_token: TokenItem
  underlying_token: TokenItem
  collateral_token_list: TokenItem[]
  exercise_end_at: Time

  // Perpetual contracts
  base_token: TokenItem
  quote_token: TokenItem
  position_token: TokenItem
  margin_token: TokenItem
  side: string
  leverage: number
  pnl_usd_value: number

  // NFTs
  supply_nft_list: PositionNft[]
  nft_list: PositionNft[]
  collection: PositionCollection
  share_token: TokenItem
}

/** What a DeFi position consists of. Each kind of position fills only some of the fields. */
export type PositionDetail = {readonly [Name in keyof PositionFields]?: PositionFields[Name] | null}
