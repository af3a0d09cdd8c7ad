/** An approval that was once given: what is left of it on the chain, and its end. */

import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {messageOf} from '@/core/foundation/errors'
import {isSameAddress} from '@/core/foundation/format/address'
import {whileHere} from '@/core/foundation/navigation/whileHere'
import {getERC20Allowance} from '@/core/provider/apiProvider'
import {toUint} from '@/core/provider/inApp/ownTransaction'
import {approveToken, getErc721Approved, getNFTApprovedForAll, revokeNFTApprove} from './apiApprovals'

export type Grant = {spender: string} & (
  | {type: 'token'; token: TokenItem}
  // The remote history does not tell whether one NFT or its whole collection was approved. Then the chain is asked.
  | {type: 'nft'; nft: NFTItem; mayBeCollection?: boolean}
  | {type: 'collection'; collection: NFTCollection}
)

/** Whole tokens; for an NFT or a collection 1 or 0. */
export async function readGrant(grant: Grant, account: KeyringAccount): Promise<BigNumber> {
  if (grant.type !== 'token') {
    const isInForce = (await coversCollection(grant, account)) || (await coversPiece(grant, account))
    return new BigNumber(isInForce ? 1 : 0)
  }
  const {chainServerId, contract} = placeOf(grant)
  const answer = await getERC20Allowance(chainServerId, contract, grant.spender, account.address, account)
  // An address without code answers "0x", which is no allowance of 0.
  return new BigNumber(toUint(answer).toString()).shiftedBy(-grant.token.decimals)
}

/** Has the person review and sign the revoke. Gives its hash. */
export async function revokeGrant(grant: Grant, account: KeyringAccount): Promise<string> {
  const {chainServerId, contract} = placeOf(grant)
  const revoke = {chainServerId, spender: grant.spender, account}
  if (grant.type === 'token') return approveToken({...revoke, id: contract, amount: 0})
  const isPiece = grant.type === 'nft' && !(await whileHere(() => coversCollection(grant, account)))
  const extent = isPiece ? {isApprovedForAll: false, nftTokenId: grant.nft.inner_id} : {isApprovedForAll: true}
  return revokeNFTApprove({...revoke, ...extent, contractId: contract, abi: 'ERC721'})
}

async function coversCollection(grant: Grant, account: KeyringAccount): Promise<boolean> {
  if (grant.type === 'nft' && !grant.mayBeCollection) return false
  const {chainServerId, contract: contractAddress} = placeOf(grant)
  const {address} = account
  return getNFTApprovedForAll({chainServerId, contractAddress, account, address, spender: grant.spender})
}

async function coversPiece(grant: Grant, account: KeyringAccount): Promise<boolean> {
  if (grant.type !== 'nft') return false
  const {chainServerId, contract: contractAddress} = placeOf(grant)
  try {
    const operator = await getErc721Approved({chainServerId, contractAddress, account, nftTokenId: grant.nft.inner_id})
    return isSameAddress(operator, grant.spender)
  } catch (error) {
    // A contract refuses the question when it has no such piece, or knows no approvals of single ones.
    if (/execution reverted/i.test(messageOf(error))) return false
    throw error
  }
}

function placeOf(grant: Grant): {chainServerId: string; contract: string} {
  if (grant.type === 'token') return {chainServerId: grant.token.chain, contract: grant.token.id}
  if (grant.type === 'nft') return {chainServerId: grant.nft.chain, contract: grant.nft.contract_id}
  const {chain, chain_id = '', id} = grant.collection
  return {chainServerId: chain || chain_id, contract: id}
}
