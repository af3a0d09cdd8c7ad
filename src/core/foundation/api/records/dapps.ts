export interface DappInfo {
  /** The origin without its scheme. */
  id: string
  name: string
  logo_url: string
  description: string
  user_range: string
  tags: string[]
  chain_ids: string[]
  collected_list?: DappListing[]
}

export interface DappPage {
  dapps: DappInfo[]
  page: {start: number; limit: number; total: number}
}

export type DappQuery = {
  q: string
  chain_id?: string
  match_id?: boolean
  start: number
  limit: number
}

export type PopularLevel = 'high' | 'medium' | 'low' | 'very_low'

/** A collection of sites that lists a dapp. */
export interface DappListing {
  name: string
  logo_url: string
}
