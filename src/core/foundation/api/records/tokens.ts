import type {TokenItem} from '../TokenItem'

/** Who stands behind a token and where it trades. */
export interface TokenEntity {
  description?: string
  domain_id?: string
  is_domain_verified?: boolean
  bridge_ids?: string[]
  origin_token?: TokenItem | null
  listed_sites?: {name: string; url: string; logo_url: string}[]
  cex_list?: {id: string; name: string; site_url: string; logo_url: string}[]
  fdv?: number | null
}

export interface TokenItemWithEntity extends TokenItem {
  identity?: TokenEntity
}

export interface PricePoint {
  /** Seconds since the epoch. */
  time_at: number
  price: number
}

export interface DatePrice {
  date_at: string
  price: number
}
