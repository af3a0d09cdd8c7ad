/** What is known about whoever uses an address. */
export interface AddrDescription {
  id?: string
  name?: string
  usd_value: number
  /** Seconds since the epoch. */
  born_at: number | null
  cex?: {id: string; name: string; logo_url: string; is_deposit: boolean} | null
  /** Keyed by the chain's server id; empty for an ordinary address. */
  contract?: Record<string, {multisig?: {id: string; name: string; logo_url: string} | null; create_at?: number}> | null
  protocol?: Record<string, {id?: string; name: string; logo_url: string}> | null
  is_danger?: boolean | null
  is_spam?: boolean | null
  is_scam?: boolean | null
}

/** A centralised exchange. */
export interface Cex {
  id: string
  name: string
  logo_url: string
}
