/** What it takes to end one approval, and the key by which that approval is known. */

import {type ContractApprovalListItem, isSingleNft, isTokenEntry} from '../approvals/ApprovalItem'

interface TokenRevokeItem {
  chainServerId: string
  /** The Permit2 contract that holds the allowance. */
  permit2Id: string | undefined
  tokenId: string
  spender: string
}

interface NftRevokeItem {
  chainServerId: string
  contractId: string
  spender: string
  abi: 'ERC721' | 'ERC1155' | ''
  /** Null for a whole collection. */
  nftTokenId: string | null
  isApprovedForAll: boolean
}

export type RevokeItem = TokenRevokeItem | NftRevokeItem

/** Allowances that one call of a Permit2 contract ends together. */
interface Permit2Revoke {
  chainServerId: string
  id: string
  items: TokenRevokeItem[]
}

export function toRevokeItem(entry: ContractApprovalListItem): RevokeItem {
  const chainServerId = entry.chain
  if (isTokenEntry(entry)) {
    const {id: spender, permit2_id} = entry.$indexderSpender
    return {chainServerId, permit2Id: permit2_id || undefined, tokenId: entry.id, spender}
  }
  const nftTokenId = isSingleNft(entry) ? entry.inner_id : null
  return {
    chainServerId,
    contractId: entry.contract_id,
    spender: entry.spender.id,
    abi: entry.is_erc721 ? 'ERC721' : entry.is_erc1155 ? 'ERC1155' : '',
    nftTokenId,
    isApprovedForAll: nftTokenId === null,
  }
}

/** Both groupings hold the very same entry, so an approval has one key wherever it is shown. It is never stored. */
export function encodeApprovalSpenderKey(entry: ContractApprovalListItem): string {
  return JSON.stringify(Object.values(toRevokeItem(entry)))
}

/** Each group and each general item takes one transaction. */
export function summarizeRevoke(list: readonly RevokeItem[]) {
  const groups = new Map<string, Permit2Revoke>()
  const generalRevokes: RevokeItem[] = []
  for (const item of list) {
    if ('nftTokenId' in item || !item.permit2Id) {
      generalRevokes.push(item)
      continue
    }
    const {chainServerId, permit2Id: id} = item
    const key = `${chainServerId}:${id}`
    const group = groups.get(key) ?? {chainServerId, id, items: []}
    group.items.push(item)
    groups.set(key, group)
  }
  return {permit2Revokes: [...groups.values()], generalRevokes}
}
