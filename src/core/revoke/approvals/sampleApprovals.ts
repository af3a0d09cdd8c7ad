/** For tests: what the remote API says of approvals. */

import type {
  ApprovalSpender,
  NftContractApproval,
  NftTokenApproval,
  TokenApprovalRecord,
} from '@/core/foundation/api/records/approvals'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {ApprovalIndex} from './ApprovalIndex'

export function sampleSpender(id: string, facts: Partial<ApprovalSpender> = {}): ApprovalSpender {
  // Without `facts` there is no trust value and no user count, so both client scores are safe too.
  // `facts` come last and override the defaults.
  return {id, risk_level: 'safe', value: 1, ...facts}
}

export function approvedToken(id: string, spenders: ApprovalSpender[], chain = 'eth'): TokenApprovalRecord {
  return {...tokenOf(id, {chain}), balance: 5, spenders}
}

export function approvedCollection(contract_id: string, spender: ApprovalSpender): NftContractApproval {
  return {chain: 'eth', contract_id, contract_name: 'Punk', amount: '1', is_erc721: true, is_erc1155: false, spender}
}

export function approvedNft(contract_id: string, inner_id: string, spender: ApprovalSpender): NftTokenApproval {
  // Name, contract and chain equal those of the collection, so only `inner_id` tells the two
  // apart.
  return {...approvedCollection(contract_id, spender), inner_id, content: ''}
}

export function listsOf(
  records: TokenApprovalRecord[],
  tokens: NftTokenApproval[] = [],
  contracts: NftContractApproval[] = [],
) {
  const index = new ApprovalIndex()
  index.addTokens(records)
  // `tokens` are single NFTs here, and `contracts` whole collections. Fungible tokens go in before
  // NFTs, whereas `fetchApprovals` adds the NFTs first.
  index.addNfts({total: tokens.length + contracts.length, tokens, contracts})
  return index.toLists()
}
