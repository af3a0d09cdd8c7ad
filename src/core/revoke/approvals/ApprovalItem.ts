/** The approvals of an address, grouped in two ways: by who may spend, and by what may be spent. */

import type {
  ApprovalSpender,
  NftContractApproval,
  NftTokenApproval,
  TokenApprovalRecord,
} from '@/core/foundation/api/records/approvals'
import type {ContractRiskEvaluation, RiskAboutValues} from './approvalRisk'

/** A token's record, standing for one of its spenders. */
interface TokenEntry extends TokenApprovalRecord {
  $indexderSpender: ApprovalSpender
}

/** One approval: of a token, of one NFT or of a whole collection. */
export type ContractApprovalListItem = TokenEntry | NftTokenApproval | NftContractApproval

interface Item<Entry> {
  id: string
  chain: string
  name: string
  logo_url: string | undefined
  risk_level: string
  risk_alert?: string | undefined
  list: Entry[]
}

/** One spender on one chain, with all that it may take. */
export interface ContractApprovalItem extends Item<ContractApprovalListItem> {
  type: 'contract'
  $riskAboutValues: RiskAboutValues
  $contractRiskEvaluation: ContractRiskEvaluation
}

export interface TokenApprovalItem extends Item<AssetApprovalSpender> {
  type: 'token'
  balance: number
}

/** A collection or one NFT. Single NFTs have the `id` of their collection. */
export interface NftApprovalItem extends Item<AssetApprovalSpender> {
  type: 'nft'
  amount: string
  /** Absent for a whole collection. */
  nftToken?: NftTokenApproval
}

/** An asset is as risky as the riskiest of its spenders. */
export type AssetApprovalItem = TokenApprovalItem | NftApprovalItem
export type ApprovalItem = ContractApprovalItem | AssetApprovalItem

/** One approval as its asset lists it. The links lead in circles, so a copy of the fields leaves them out. */
export interface AssetApprovalSpender extends ApprovalSpender {
  $assetParent: AssetApprovalItem
  $assetContract: ContractApprovalItem
  $assetToken: ContractApprovalListItem
}

export const isTokenEntry = (entry: ContractApprovalListItem): entry is TokenEntry => '$indexderSpender' in entry

export const isSingleNft = (entry: ContractApprovalListItem): entry is NftTokenApproval =>
  !isTokenEntry(entry) && 'inner_id' in entry

export const spenderOf = (entry: ContractApprovalListItem) =>
  isTokenEntry(entry) ? entry.$indexderSpender : entry.spender

/** Tells the items of one address apart. */
export function encodeApprovalKey(item: ApprovalItem): string {
  const piece = item.type === 'nft' && item.nftToken ? `-${item.nftToken.inner_id}` : ''
  return `${item.type}-${item.chain}-${item.id}${piece}`
}
