/** Approvals as the remote API lists them. */

import {type Address, formatUnits} from 'viem'
import type {
  ApprovalSpender,
  NftApprovals,
  NftContractApproval,
  TokenApprovalRecord,
} from '@/core/foundation/api/records/approvals'
import type {LocalChain} from '../../chain/LocalChain'
import {readNft} from '../nftRecords'
import {describeProtocol} from '../parties/describeAddress'
import {findReputation} from '../parties/knownContracts'
import {readBalance, readToken, tokenItem} from '../tokens'
import type {World} from '../World'
import {readHeldNfts} from './heldNfts'
import {type Approval, readApprovals} from './readApprovals'

/**
 * Gives one record per token, with all its spenders inside. A spender that has both a direct
 * allowance and one through Permit2 appears twice, because readApprovals keeps the two apart.
 */
export async function listTokenApprovals(world: World, chain: LocalChain, owner: Address) {
  const approvals = (await readApprovals(chain, owner)).filter(({kind}) => kind === 'token')
  // The Set leaves each token once, in the order of its first approval, however many spenders it
  // has.
  const records = [...new Set(approvals.map(({contract}) => contract))].map(
    async (id): Promise<TokenApprovalRecord[]> => {
      // A contract that cannot be read as a token yields an empty list, which flat() removes at
      // the end.
      const token = await readToken(chain, id)
      if (!token) return []
      const item = tokenItem(world, chain, token, await readBalance(chain, owner, token))
      const spenders = approvals
        .filter(({contract}) => contract === id)
        .map(approval => spenderOf(world, chain, approval, token.decimals))
      return [{...item, balance: item.amount, spenders}]
    },
  )
  return (await Promise.all(records)).flat()
}

export async function listNftApprovals(world: World, chain: LocalChain, owner: Address): Promise<NftApprovals> {
  const list: NftApprovals = {total: 0, contracts: [], tokens: []}
  const held = await readHeldNfts(world, chain, owner)
  // Sums amounts instead of counting entries: holding 2 copies of one piece and 1 of another gives
  // 3.
  const countHeld = (collection: Address) =>
    held.filter(({contract_id}) => contract_id === collection).reduce((sum, {amount}) => sum + amount, 0)
  // Waiting for one approval after the other keeps both lists in the order of readApprovals.
  for (const approval of await readApprovals(chain, owner)) {
    const {kind, contract, piece} = approval
    // Any piece tells the facts of its collection.
    const nft = kind === 'nft' && (await readNft(world, chain, contract, piece ?? 0n, 1n))
    // Skips token approvals as well as collections that readNft cannot describe, before total is
    // raised.
    if (!nft) continue
    const record: NftContractApproval = {
      chain: chain.serverId,
      contract_id: contract,
      contract_name: nft.contract_name ?? '',
      amount: String(piece === undefined ? countHeld(contract) : 1),
      is_erc721: Boolean(nft.is_erc721),
      is_erc1155: Boolean(nft.is_erc1155),
      ...(nft.collection && {collection: nft.collection}),
      spender: spenderOf(world, chain, approval, 0),
    }
    // Without a piece the approval covers the whole collection; with one, the record also has to
    // say which piece and show it.
    if (piece === undefined) list.contracts.push(record)
    else list.tokens.push({...record, inner_id: nft.inner_id, content: nft.content})
    list.total++
  }
  return list
}

/**
 * Serves both lists. NFTs pass 0 decimals, so their amount of 1 stays 1. Number rounds large
 * allowances: 2^256 - 1 units of a token with 18 decimals become about 1.16e59.
 */
function spenderOf(world: World, chain: LocalChain, approval: Approval, decimals: number): ApprovalSpender {
  const {spender, amount, permit2, danger} = approval
  const protocol = describeProtocol(world, chain, spender)
  return {
    id: spender,
    value: Number(formatUnits(amount, decimals)),
    risk_level: danger ? 'danger' : 'safe',
    ...(danger && {risk_alert: danger}),
    protocol: protocol ? {...protocol, chain: chain.serverId} : null,
    spend_usd_value: findReputation(chain, spender)?.trustValue ?? 0,
    ...(permit2 && {permit2_id: permit2}),
  }
}
