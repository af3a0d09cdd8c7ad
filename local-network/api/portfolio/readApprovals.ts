import {type Address, erc20Abi, erc721Abi, isAddressEqual} from 'viem'
import {unixNow} from '@/core/foundation/unixNow'
import {permit2Abi} from '../../chain/abis'
import type {LocalChain} from '../../chain/LocalChain'
import {lowerCase} from '../../chain/lowerCase'
import {PLACED} from '../../chain/parties'
import {findReputation} from '../parties/knownContracts'

interface Grant {
  kind: 'token' | 'nft'
  contract: Address
  /** Set when only this piece of a collection is meant. */
  piece?: bigint
  spender: Address
  /** The contract that holds the allowance, if that is not the token itself. */
  permit2?: Address
}

export interface Approval extends Grant {
  /** Smallest units of a token; 1 for NFTs. */
  amount: bigint
  /** Why the spender should not have it. */
  danger: string | undefined
}

/** What others may take from an address now. The logs name the candidates, and the contracts say which still hold. */
export async function readApprovals(chain: LocalChain, owner: Address): Promise<Approval[]> {
  const given = [...(await readDirectGrants(chain, owner)), ...(await readPermit2Grants(chain, owner))]
  const distinct = new Map(
    given.map(grant => [[grant.contract, grant.piece, grant.spender, grant.permit2].join(), grant]),
  )
  const held = await Promise.all(
    [...distinct.values()].map(async grant => {
      const amount = await readRemainder(chain, owner, grant)
      return amount ? [{...grant, amount, danger: await findDanger(chain, grant.spender)}] : []
    }),
  )
  return held.flat()
}

async function readDirectGrants(chain: LocalChain, owner: Address): Promise<Grant[]> {
  return (await chain.activity.of(owner)).flatMap(({allowances, nftGrants}): Grant[] => [
    ...allowances
      .filter(allowance => allowance.owner === owner)
      .map(({token, spender}) => ({kind: 'token' as const, contract: token, spender})),
    ...nftGrants
      .filter(grant => grant.owner === owner && grant.isGranted)
      .map(({collection, piece, spender}) => ({kind: 'nft' as const, contract: collection, piece, spender})),
  ])
}

/** Anybody may hand in the owner's signature, so these need not be among the owner's transactions. */
async function readPermit2Grants({client}: LocalChain, owner: Address): Promise<Grant[]> {
  const filter = {address: PLACED.Permit2, abi: permit2Abi, args: {owner}, fromBlock: 0n, strict: true} as const
  const logs = await Promise.all([
    client.getContractEvents({...filter, eventName: 'Approval'}),
    client.getContractEvents({...filter, eventName: 'Permit'}),
  ])
  return logs.flat().map(({args: {token, spender}}) => ({
    kind: 'token',
    contract: lowerCase(token),
    spender: lowerCase(spender),
    permit2: PLACED.Permit2,
  }))
}

async function readRemainder({client}: LocalChain, owner: Address, grant: Grant): Promise<bigint> {
  const {kind, contract: address, piece, spender, permit2} = grant
  if (permit2) {
    const question = {abi: permit2Abi, functionName: 'allowance', args: [owner, address, spender]} as const
    const [amount, expiration] = await client.readContract({...question, address: permit2})
    return expiration > unixNow() ? amount : 0n
  }
  const args = [owner, spender] as const
  if (kind === 'token') return client.readContract({address, abi: erc20Abi, functionName: 'allowance', args})
  const nft = {address, abi: erc721Abi}
  if (piece === undefined) return BigInt(await client.readContract({...nft, functionName: 'isApprovedForAll', args}))
  const approved = await client.readContract({...nft, functionName: 'getApproved', args: [piece]})
  return BigInt(isAddressEqual(spender, approved))
}

async function findDanger(chain: LocalChain, spender: Address): Promise<string | undefined> {
  if (findReputation(chain, spender)?.isDanger) return 'This contract is known to steal assets'
  const isPerson = (await chain.client.getCode({address: spender})) === undefined
  return isPerson ? 'The spender is a personal address: no code limits what it does' : undefined
}
