import {type Address, decodeAbiParameters, type Hex, type Log, parseAbiParameters, toEventSelector} from 'viem'
import {lowerCase} from './lowerCase'

/** Coins or tokens that a transaction moved. */
export interface Movement {
  /** Contract of the token; absent for the chain's coin. */
  token?: Address
  from: Address
  to: Address
  amount: bigint
  /** Number within a collection, where the token is one of its pieces. */
  piece?: bigint
}

export interface Allowance {
  token: Address
  owner: Address
  spender: Address
  amount: bigint
}

/** The right to move one piece of a collection, or all of the owner's pieces, given or taken back. */
export interface NftGrant {
  collection: Address
  piece?: bigint
  owner: Address
  spender: Address
  isGranted: boolean
}

const TRANSFER = toEventSelector('Transfer(address,address,uint256)')
const TRANSFER_SINGLE = toEventSelector('TransferSingle(address,address,address,uint256,uint256)')
const TRANSFER_BATCH = toEventSelector('TransferBatch(address,address,address,uint256[],uint256[])')
const APPROVAL = toEventSelector('Approval(address,address,uint256)')
const APPROVAL_FOR_ALL = toEventSelector('ApprovalForAll(address,address,bool)')

export function readMovements(logs: readonly Log[]): Movement[] {
  return logs.flatMap(({address, topics, data}) => {
    const [event, first, second, third] = topics
    if (!event || !first || !second) return []
    const token = lowerCase(address)
    if (event === TRANSFER) {
      const parties = {token, from: addressIn(first), to: addressIn(second)}
      // The same event: pieces carry their number in a topic, plain tokens their amount in the data.
      return [third ? {...parties, amount: 1n, piece: BigInt(third)} : {...parties, amount: BigInt(data)}]
    }
    if (!third) return []
    const parties = {token, from: addressIn(second), to: addressIn(third)}
    if (event === TRANSFER_SINGLE) {
      const [piece, amount] = decodeAbiParameters(parseAbiParameters('uint256, uint256'), data)
      return [{...parties, piece, amount}]
    }
    if (event === TRANSFER_BATCH) {
      const [pieces, amounts] = decodeAbiParameters(parseAbiParameters('uint256[], uint256[]'), data)
      return pieces.map((piece, index) => ({...parties, piece, amount: amounts[index] ?? 0n}))
    }
    return []
  })
}

export function readAllowances(logs: readonly Log[]): Allowance[] {
  return logs.flatMap(({address, topics: [event, owner, spender, piece], data}) => {
    if (event !== APPROVAL || !owner || !spender || piece) return []
    return [{token: lowerCase(address), owner: addressIn(owner), spender: addressIn(spender), amount: BigInt(data)}]
  })
}

export function readNftGrants(logs: readonly Log[]): NftGrant[] {
  return logs.flatMap(({address, topics: [event, owner, spender, piece], data}): NftGrant[] => {
    if (!owner || !spender) return []
    const parties = {collection: lowerCase(address), owner: addressIn(owner), spender: addressIn(spender)}
    if (event === APPROVAL_FOR_ALL) return [{...parties, isGranted: BigInt(data) > 0n}]
    return event === APPROVAL && piece ? [{...parties, piece: BigInt(piece), isGranted: BigInt(spender) > 0n}] : []
  })
}

const addressIn = (topic: Hex): Address => `0x${topic.slice(-40)}`
