/** Grants, reads and takes back what others may do with an account's tokens and NFTs. */

import {erc20Abi, erc721Abi, type Hex, zeroAddress} from 'viem'
import {decodeFunctionResult, encodeFunctionData, parseAbi} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {add0x} from '@/core/foundation/format/address'
import {watchScreen} from '@/core/foundation/navigation/whileHere'
import {userRejectedError} from '@/core/foundation/ProviderError'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {
  checkedNftAbi,
  checkedSender,
  type OnChainAs,
  type OwnTx,
  sendOrBuild,
  toUint,
  type WholeNumber,
} from '@/core/provider/inApp/ownTransaction'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {type RevokeItem, summarizeRevoke} from './selection/RevokeItem'

const permit2Abi = parseAbi(['function lockdown((address token, address spender)[] approvals) returns (bool)'])

interface ContractCall extends OnChainAs {
  /** The contract. */
  id: string
  $ctx?: RequestContext
  gasPrice?: string
}

interface TokenApproval<IsBuild> extends ContractCall {
  spender: string
  amount: WholeNumber
  /** Wins over the transaction's own fields. */
  extra?: Partial<OwnTx>
  isBuild?: IsBuild
}

export async function approveToken<IsBuild extends boolean = false>(approval: TokenApproval<IsBuild>) {
  const {id, spender, amount, $ctx, gasPrice, extra, isBuild} = approval
  const sender = checkedSender(approval)
  const data = encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [add0x(spender), toUint(amount)]})
  return sendOrBuild(sender, {to: id, data, ...(gasPrice && {gasPrice}), ...extra}, $ctx, isBuild)
}

interface NftRevoke extends OnChainAs {
  contractId: string
  spender: string
  abi: string
  nftTokenId?: WholeNumber | null
  isApprovedForAll: boolean
}

export async function revokeNFTApprove<IsBuild extends boolean = false>(
  revoke: NftRevoke,
  $ctx?: RequestContext,
  isBuild?: IsBuild,
) {
  const sender = checkedSender(revoke)
  // ERC-1155 has no approval of a single piece. The call for a whole collection is the same in both standards.
  const data =
    checkedNftAbi(revoke.abi) === 'ERC1155' || revoke.isApprovedForAll
      ? encodeFunctionData({abi: erc721Abi, functionName: 'setApprovalForAll', args: [add0x(revoke.spender), false]})
      : encodeFunctionData({abi: erc721Abi, functionName: 'approve', args: [zeroAddress, toUint(revoke.nftTokenId)]})
  return sendOrBuild(sender, {to: revoke.contractId, data}, $ctx, isBuild)
}

/** Ends several allowances that were given through one Permit2 contract. */
export async function lockdownPermit2<IsBuild extends boolean = false>(
  lockdown: ContractCall & {tokenSpenders: readonly {token: string; spender: string}[]},
  isBuild?: IsBuild,
) {
  const {id, tokenSpenders, $ctx, gasPrice} = lockdown
  const sender = checkedSender(lockdown)
  const pairs = tokenSpenders.map(({token, spender}) => ({token: add0x(token), spender: add0x(spender)}))
  const data = encodeFunctionData({abi: permit2Abi, functionName: 'lockdown', args: [pairs]})
  return sendOrBuild(sender, {to: id, data, ...(gasPrice && {gasPrice})}, $ctx, isBuild)
}

export const REVOKE_GA = {category: 'Security', source: 'tokenApproval'} as const

/** The unsigned transaction that ends one approval. */
export async function buildTx(item: RevokeItem, account: KeyringAccount): Promise<OwnTx> {
  return (await revokeItem(item, account, true)).params[0]
}

/**
 * Has the person review and sign one revoke after the other; those of one Permit2 contract together. It never rejects:
 * the first failure or refusal ends it, as leaving does, and is given back with what has been sent, or may have been.
 */
export async function revoke({list, account}: {list: readonly RevokeItem[]; account: KeyringAccount}) {
  const {permit2Revokes, generalRevokes} = summarizeRevoke(list)
  const calls = [
    ...permit2Revokes.map(({items, ...contract}) => {
      const tokenSpenders = items.map(({tokenId: token, spender}) => ({token, spender}))
      return {items, send: () => lockdownPermit2({...contract, tokenSpenders, account})}
    }),
    ...generalRevokes.map(item => ({items: [item], send: () => revokeItem(item, account, false)})),
  ]
  const sent: RevokeItem[] = []
  return watchScreen(async hasLeft => {
    for (const {items, send} of calls) {
      if (hasLeft()) return {sent, error: userRejectedError()}
      try {
        await send()
        sent.push(...items)
      } catch (error) {
        return {sent: error instanceof MaybeSentError ? [...sent, ...items] : sent, error}
      }
    }
    return {sent}
  })
}

function revokeItem<IsBuild extends boolean>(item: RevokeItem, account: KeyringAccount, isBuild: IsBuild) {
  if ('nftTokenId' in item) return revokeNFTApprove({...item, account}, undefined, isBuild)
  const {chainServerId, permit2Id, tokenId, spender} = item
  if (permit2Id) {
    return lockdownPermit2({chainServerId, id: permit2Id, tokenSpenders: [{token: tokenId, spender}], account}, isBuild)
  }
  return approveToken({chainServerId, id: tokenId, spender, amount: 0, $ctx: {ga: REVOKE_GA}, isBuild, account})
}

interface NftQuestion extends OnChainAs {
  contractAddress: string
}

/** Who may move this one NFT; the zero address for nobody. */
export async function getErc721Approved(question: NftQuestion & {nftTokenId: WholeNumber}): Promise<string> {
  const call = {abi: erc721Abi, functionName: 'getApproved', args: [toUint(question.nftTokenId)]} as const
  return decodeFunctionResult({...call, data: await ask(question, encodeFunctionData(call))})
}

/** Whether the spender may move all that `address` holds of a collection. */
export async function getNFTApprovedForAll(question: NftQuestion & {address: string; spender: string}) {
  const args = [add0x(question.address), add0x(question.spender)] as const
  const call = {abi: erc721Abi, functionName: 'isApprovedForAll', args} as const
  return decodeFunctionResult({...call, data: await ask(question, encodeFunctionData(call))})
}

function ask({contractAddress, chainServerId, account}: NftQuestion, data: Hex): Promise<Hex> {
  const request = {method: 'eth_call', params: [{to: contractAddress, data}, 'latest']}
  return requestETHRpc<Hex>(request, chainServerId, account)
}
