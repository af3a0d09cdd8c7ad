/**
 * What a transaction or message does, in the server's words. The payload depends on the type and keeps the server's
 * field names; "multi_actions" carries a list of such descriptions, and no type means a description by title and text.
 */
export interface RemoteAction {
  type: string | null
  data: unknown
  /** Seconds since the epoch. */
  expire_at?: number
  title?: string
  desc?: string
  receiver?: string
}

export interface ContractCall {
  contract: {id: string}
  func?: string
}
