/*
 * Explains calls that send NFTs or grant and revoke rights to them. The data is decoded first, and
 * then the contract is asked whether it is a collection, because the data alone does not prove it:
 * fungible tokens share the selectors of approve and transferFrom.
 */
import {type Address, erc721Abi, erc1155Abi, zeroAddress} from 'viem'
import {lowerCase} from '../../chain/lowerCase'
import {readCollection, readNft} from '../nftRecords'
import {type CallParser, decodeCall, type Reading} from './Reading'

const NFT_FUNCTIONS = [...erc721Abi, ...erc1155Abi] as const

export const parseNftCall: CallParser = async reading => {
  // These actions have no place for coins, so a call that carries some is not explained here.
  const call = reading.value ? undefined : decodeCall(NFT_FUNCTIONS, reading.data)
  switch (call?.functionName) {
    case 'transferFrom':
    case 'safeTransferFrom': {
      // The fourth argument counts the copies where there are several, and is a message to the receiver elsewhere.
      const [owner, receiver, piece, fourth] = call.args
      // An operator may move a piece that belongs to somebody else, which is no send by the
      // caller.
      if (lowerCase(owner) !== reading.from) return undefined
      const nft = await readNft(
        reading.world,
        reading.chain,
        reading.to,
        piece,
        typeof fourth === 'bigint' ? fourth : 1n,
      )
      return nft && {type: 'send_nft', data: {to: lowerCase(receiver), nft}}
    }
    case 'approve':
      return describeApproval(reading, ...call.args)
    case 'setApprovalForAll': {
      const [operator, approves] = call.args
      const collection = await readCollection(reading.world, reading.chain, reading.to)
      const type = approves ? 'approve_collection' : 'revoke_collection'
      return collection && {type, data: {spender: lowerCase(operator), collection}}
    }
    default:
      return undefined
  }
}

/** A piece has one spender at most. A revoke names none, so the chain tells who loses the right. */
async function describeApproval({world, chain, to}: Reading, spender: Address, piece: bigint): ReturnType<CallParser> {
  const nft = await readNft(world, chain, to, piece, 1n)
  // ERC-1155 has no approval of a single piece, so only an ERC-721 contract gets past this check.
  if (!nft?.is_erc721) return undefined
  if (spender !== zeroAddress) return {type: 'approve_nft', data: {spender: lowerCase(spender), nft}}
  const last = await chain.client.readContract({
    address: to,
    abi: erc721Abi,
    functionName: 'getApproved',
    args: [piece],
  })
  return {type: 'revoke_nft', data: {spender: lowerCase(last), nft}}
}
