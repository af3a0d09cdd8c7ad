/*
 * Builds records of NFT collections and their pieces by asking the contracts themselves. A
 * contract is a collection if it claims to support one of the two NFT interfaces, and a piece is
 * described only after its contract has passed that test. A contract that fails to answer is an
 * ordinary case here, while other errors are thrown on.
 */
import {createHash} from 'node:crypto'
import {type Address, ContractFunctionExecutionError, erc721Abi, type Hex, parseAbi} from 'viem'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {LocalChain} from '../chain/LocalChain'
import {VIDEO_ITEM} from '../chain/starterKit'
import {logoUrl} from './drawLogo'
import {mediaOf} from './portfolio/nftMedia'
import {isFromChain} from './tokens'
import type {World} from './World'

const INTERFACES = parseAbi(['function supportsInterface(bytes4) view returns (bool)'])
const ERC721 = '0x80ac58cd'
const ERC1155 = '0xd9b67a26'

/**
 * The id depends on nothing but chain, collection and piece, so separate records of a piece agree
 * on it. The address is hashed as written, so a different letter case would give a different id.
 */
export const pieceId = ({serverId}: LocalChain, collection: Address, piece: bigint) =>
  createHash('sha256').update(`${serverId}:${collection}:${piece}`).digest('hex').slice(0, 32)

/** Nothing if the contract is no collection. */
export async function readCollection(world: World, chain: LocalChain, id: Address): Promise<NFTCollection | undefined> {
  if (!(await supports(chain, id, ERC721)) && !(await supports(chain, id, ERC1155))) return undefined
  // A collection without a name function is called by its address.
  const name = (await ifAnswered(chain.client.readContract({address: id, abi: erc721Abi, functionName: 'name'}))) ?? id
  const isKnown = id === chain.contracts.art || id === chain.contracts.items
  // The items are not core, so that wallets have NFTs to fold.
  const is_core = id === chain.contracts.art
  return {id, chain: chain.serverId, name, logo_url: logoUrl(world, name), is_verified: isKnown, is_core}
}

/** Copies of one piece. Nothing if the contract is no collection. */
export async function readNft(
  world: World,
  chain: LocalChain,
  contract: Address,
  piece: bigint,
  copies: bigint,
): Promise<NFTItem | undefined> {
  const [collection, is_erc721] = await Promise.all([
    readCollection(world, chain, contract),
    supports(chain, contract, ERC721),
  ])
  if (!collection) return undefined
  const name = `${collection.name} #${piece}`
  // The contract supports at least one of the two interfaces by now, so one that is not ERC-721
  // must be ERC-1155.
  return {
    id: pieceId(chain, contract, piece),
    chain: chain.serverId,
    contract_id: contract,
    contract_name: collection.name,
    inner_id: piece.toString(),
    name,
    amount: Number(copies),
    is_erc721,
    is_erc1155: !is_erc721,
    is_core: collection.is_core,
    ...mediaOf(world, name, contract === chain.contracts.items && piece === VIDEO_ITEM),
    collection_id: `${chain.serverId}:${contract}`,
    collection,
  }
}

async function supports({client}: LocalChain, address: Address, id: Hex): Promise<boolean> {
  const question = client.readContract({address, abi: INTERFACES, functionName: 'supportsInterface', args: [id]})
  return (await ifAnswered(question)) ?? false
}

/** Nothing if the contract has no such function. */
const ifAnswered = <Answer>(question: Promise<Answer>) =>
  question.catch(error => {
    // Only a failure that comes from the chain means that the function is missing. Any other error
    // must not make a collection look like an ordinary contract.
    if (error instanceof ContractFunctionExecutionError && isFromChain(error)) return undefined
    throw error
  })
