/*
 * Turns an indexed transaction into the history record that one owner sees, and supplies the
 * projects and token records to which such records refer by id. Movements are split into sends and
 * receives from the owner's side, and the category and the other party follow from that split and
 * from who sent the transaction. The ids in a history item and those in the token records must
 * agree, so both sides derive them from pieceId and the same placeholder for a whole collection.
 */
import {type Address, formatUnits} from 'viem'
import type {HistoryProject, TxHistoryItem} from '@/core/foundation/api/records/history'
import type {NFTCollection} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Activity} from '../chain/ActivityIndex'
import type {LocalChain} from '../chain/LocalChain'
import {PARTIES} from '../chain/parties'
import type {Movement} from '../chain/readMovements'
import {DROPPED_TOKENS} from '../chain/starterKit'
import {BRIDGES} from './bridges/bridges'
import {logoUrl} from './drawLogo'
import {pieceId} from './nftRecords'
import {describeProtocol} from './parties/describeAddress'
import {ROUTERS} from './swaps/routers'
import {readToken, tokenItem} from './tokens'
import type {World} from './World'

/** The collections count their pieces from 1. */
const WHOLE_COLLECTION = 0n

/** A transaction as one of its parties sees it. */
export async function historyItem(
  world: World,
  chain: LocalChain,
  owner: Address,
  activity: Activity,
): Promise<TxHistoryItem> {
  const {hash, time, from, to, input, succeeded, fee, movements} = activity
  const approval = await readApproval(chain, owner, activity)
  const describe = async (movement: Movement) => {
    const {token_id, amount, price} = await readAmount(chain, movement)
    return {token_id, amount, price}
  }
  // A movement to oneself changes no balance. Kept in, it would count as a send and a receive at
  // once.
  const others = movements.filter(movement => movement.from !== movement.to)
  const sends = await Promise.all(
    others
      .filter(movement => movement.from === owner)
      .map(async movement => ({...(await describe(movement)), to_addr: movement.to})),
  )
  const receives = await Promise.all(
    others
      .filter(movement => movement.to === owner)
      .map(async movement => ({...(await describe(movement)), from_addr: movement.from})),
  )
  // Only the sender pays for gas, so any other party sees a fee of 0. With 18 decimals, a fee of
  // 21000000000000 becomes 0.000021 coins.
  const feeInCoins = from === owner ? Number(formatUnits(fee, 18)) : 0
  // For the sender, the other party is the first payee, else the address called, else empty when a
  // contract is deployed. For anyone else it is the sender. The first ten characters of the input
  // are 0x and the four bytes of the function selector.
  return {
    id: hash,
    chain: chain.serverId,
    time_at: time,
    cate_id: categoryOf({activity, approves: approval !== null, sends: sends.length, receives: receives.length}),
    is_scam: from !== owner && isScam(activity),
    project_id: findProjectId(world, chain, [to, approval?.spender]),
    other_addr: from === owner ? (sends[0]?.to_addr ?? to ?? '') : from,
    sends,
    receives,
    token_approve: approval,
    tx: {
      name: world.functionNames.get(input.slice(0, 10)) ?? '',
      status: succeeded ? 1 : 0,
      from_addr: from,
      to_addr: to ?? '',
      eth_gas_fee: feeInCoins,
      usd_gas_fee: feeInCoins * chain.coin.price,
    },
  }
}

/**
 * Reports only the first approval that the owner gave, and an allowance of a token goes before a
 * grant of NFTs. A grant has the value 1 when given and 0 when taken back. One that names no piece
 * gets the id of piece 0, which stands for the whole collection.
 */
async function readApproval(chain: LocalChain, owner: Address, {allowances, nftGrants}: Activity) {
  const allowance = allowances.find(allowance => allowance.owner === owner)
  if (allowance) {
    return {token_id: allowance.token, spender: allowance.spender, value: (await readAmount(chain, allowance)).amount}
  }
  const grant = nftGrants.find(grant => grant.owner === owner)
  if (!grant) return null
  const {collection, piece = WHOLE_COLLECTION, spender, isGranted} = grant
  return {token_id: pieceId(chain, collection, piece), spender, value: Number(isGranted)}
}

/**
 * A movement of the chain's coin has no token, so it can never mark a transaction as a scam.
 */
const isScam = ({from, movements}: Activity) =>
  from === PARTIES.scammer || movements.some(({token}) => token && DROPPED_TOKENS.get(token)?.isScam)

export const CATEGORIES = {
  approve: {id: 'approve', name: 'Approve'},
  cancel: {id: 'cancel', name: 'Cancel'},
  receive: {id: 'receive', name: 'Receive'},
  send: {id: 'send', name: 'Send'},
}

interface Shape {
  activity: Activity
  approves: boolean
  sends: number
  receives: number
}

/**
 * The order of the checks decides. An approval gives the category only if nothing moved for the
 * owner, so one made along with a send counts as a send. A transaction with both sends and
 * receives, such as a swap, has no category, nor has one with neither that is no approval or
 * cancel.
 */
function categoryOf({activity, approves, sends, receives}: Shape): keyof typeof CATEGORIES | null {
  const {from, to, input} = activity
  if (approves && !sends && !receives) return 'approve'
  if (from === to && input === '0x') return 'cancel'
  if (sends && !receives) return 'send'
  if (receives && !sends) return 'receive'
  return null
}

/** What an amount is called and worth. Pieces of a collection have an id of 32 characters, tokens another length. */
async function readAmount(chain: LocalChain, {token, piece, amount}: Pick<Movement, 'token' | 'piece' | 'amount'>) {
  if (token && piece !== undefined) return {token_id: pieceId(chain, token, piece), amount: Number(amount), price: 0}
  const id = token ?? chain.serverId
  const facts = await readToken(chain, id)
  // With 6 decimals, 1500000 becomes 1.5. A token that cannot be read keeps its raw amount and has
  // a price of 0.
  return {token_id: id, amount: Number(formatUnits(amount, facts?.decimals ?? 0)), price: facts?.price ?? 0}
}

/** The protocols that people deal with. A token is none: its transfer names the payee. */
const projectContracts = ({contracts}: LocalChain) => [
  contracts.exchange,
  contracts.lending,
  ...[...ROUTERS, ...BRIDGES].map(({address}) => address),
]

function findProjectId(world: World, chain: LocalChain, parties: (Address | undefined)[]) {
  // The order of the contracts decides, not that of the parties: if a transaction calls one
  // protocol and approves another, the one listed first in projectContracts is named.
  const contract = projectContracts(chain).find(contract => parties.includes(contract))
  return (contract && describeProtocol(world, chain, contract)?.id) ?? null
}

export function projectsOf(world: World): Record<string, HistoryProject> {
  const projects = world.chains.flatMap(chain =>
    projectContracts(chain).flatMap(contract => {
      const protocol = describeProtocol(world, chain, contract)
      return protocol ? {...protocol, chain: chain.serverId} : []
    }),
  )
  // If several contracts or chains yield the same project id, the last record replaces the earlier
  // ones.
  return Object.fromEntries(projects.map(project => [project.id, project]))
}

/** Records of all tokens and pieces that the transaction moved or approved, by their id. */
export async function tokensOf(world: World, chain: LocalChain, {movements, allowances, nftGrants}: Activity) {
  // Approvals take the shape of movements so that one pass handles both. A grant without a piece
  // needs the same placeholder as in readApproval, or the token_id of the history item would find
  // no record here.
  const approved = [
    ...allowances.map(({token}) => ({token, piece: undefined})),
    ...nftGrants.map(({collection, piece = WHOLE_COLLECTION}) => ({token: collection, piece})),
  ]
  const records = await Promise.all(
    [...movements, ...approved].map(async ({token, piece}) => {
      // The comparison is with undefined because piece 0 is falsy and must still become a piece.
      if (token && piece !== undefined) return pieceItem(world, chain, token, piece)
      const facts = await readToken(chain, token ?? chain.serverId)
      return facts && tokenItem(world, chain, facts)
    }),
  )
  // Tokens that could not be read are dropped. A token that moved twice is still listed twice, so
  // callers that need one record per id have to merge them.
  return records.filter(record => record !== undefined)
}

/** History has pieces of a collection among its tokens. */
function pieceItem(
  world: World,
  chain: LocalChain,
  contract: Address,
  piece: bigint,
): TokenItem & {collection: NFTCollection} {
  // The two known collections have fixed names, and any other goes by its address. The placeholder
  // is named after the collection alone: piece 0 of the art is Play Art, piece 7 is Play Art #7.
  const {art, items} = chain.contracts
  const collection = contract === art ? 'Play Art' : contract === items ? 'Play Items' : contract
  const name = piece === WHOLE_COLLECTION ? collection : `${collection} #${piece}`
  return {
    id: pieceId(chain, contract, piece),
    chain: chain.serverId,
    symbol: collection,
    display_symbol: null,
    optimized_symbol: collection,
    name,
    decimals: 0,
    logo_url: logoUrl(world, name),
    price: 0,
    amount: 0,
    time_at: 0,
    is_core: false,
    is_verified: true,
    is_wallet: false,
    content_type: 'image_url',
    content: logoUrl(world, name),
    inner_id: piece.toString(),
    collection: {id: contract, chain: chain.serverId, name: collection, is_verified: true},
  }
}
