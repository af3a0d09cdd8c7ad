import {type Address, erc20Abi, erc721Abi, isAddressEqual} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {findReputation} from '../parties/knownContracts'

interface Grant {
  kind: 'token' | 'nft'
  contract: Address
  /** Set when only this piece of a collection is meant. */
  piece?: bigint
  spender: Address
}

/** What others may take from an address now. The logs name the candidates, and the contracts say which still hold. */
export async function readApprovals(chain: LocalChain, owner: Address): Promise<(Grant & {isDanger: boolean})[]> {
  const given = (await chain.activity.of(owner)).flatMap(({allowances, nftGrants}): Grant[] => [
    ...allowances
      .filter(allowance => allowance.owner === owner)
      .map(({token, spender}) => ({kind: 'token' as const, contract: token, spender})),
    ...nftGrants
      .filter(grant => grant.owner === owner && grant.isGranted)
      .map(({collection, piece, spender}) => ({kind: 'nft' as const, contract: collection, piece, spender})),
  ])
  const distinct = new Map(given.map(grant => [`${grant.contract}/${grant.piece}/${grant.spender}`, grant]))
  const held = await Promise.all(
    [...distinct.values()].map(async grant =>
      (await stillHolds(chain, owner, grant)) ? [{...grant, isDanger: await isRisky(chain, grant.spender)}] : [],
    ),
  )
  return held.flat()
}

async function stillHolds({client}: LocalChain, owner: Address, {kind, contract: address, piece, spender}: Grant) {
  const args = [owner, spender] as const
  if (kind === 'token')
    return (await client.readContract({address, abi: erc20Abi, functionName: 'allowance', args})) > 0n
  const nft = {address, abi: erc721Abi}
  if (piece === undefined) return client.readContract({...nft, functionName: 'isApprovedForAll', args})
  return isAddressEqual(spender, await client.readContract({...nft, functionName: 'getApproved', args: [piece]}))
}

/** A flagged contract, or a person: no code limits what they do with it. */
async function isRisky(chain: LocalChain, spender: Address) {
  return findReputation(chain, spender)?.isDanger ?? (await chain.client.getCode({address: spender})) === undefined
}
