import type {TokenItem} from '../TokenItem'
import type {PositionDetail} from './positionDetail'

/** One position of an address in a DeFi project. */
export interface PortfolioItem {
  name: string
  pool: {id: string}
  position_index?: string
  stats?: {net_usd_value: number}
  asset_token_list?: TokenItem[]
  /** Seconds since the epoch. */
  update_at: number
  detail_types?: string[]
  /** Its fields depend on `detail_types`. */
  detail?: PositionDetail
}

export interface ComplexProtocol {
  id: string
  chain: string
  name: string
  site_url: string
  logo_url: string
  has_supported_portfolio?: boolean
  tvl?: number
  portfolio_item_list: PortfolioItem[]
}
