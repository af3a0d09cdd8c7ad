import type {TokenItem} from '../TokenItem'
import type {NFTCollection} from './nfts'

/** A contract that may spend an asset of the address. */
export interface ApprovalSpender {
  id: string
  risk_level: string
  risk_alert?: string
  value: number
  protocol?: {id?: string; name: string; logo_url: string; chain: string} | null
  /** Set when the allowance is held through the Permit2 contract at this address. */
  permit2_id?: string
  amount?: number
  /** Dollars that people have spent through the contract: its trust value. */
  spend_usd_value?: number | null
  /** How many people approved it, and how many revoked, in the last 24 hours. */
  approve_user_count?: number | null
  revoke_user_count?: number | null
}

export interface TokenApprovalRecord extends TokenItem {
  balance: number
  spenders: ApprovalSpender[]
}

export interface NftContractApproval {
  chain: string
  contract_id: string
  contract_name: string
  amount: string
  is_erc721: boolean
  is_erc1155: boolean
  collection?: NFTCollection
  spender: ApprovalSpender
}

export interface NftTokenApproval extends NftContractApproval {
  inner_id: string
  content: string
}

export interface NftApprovals {
  total: number
  contracts: NftContractApproval[]
  tokens: NftTokenApproval[]
}

/** Counts of one chain. */
export interface ApprovalStatus {
  id: string
  token_approval_danger_cnt: number
  nft_approval_danger_cnt: number
}
