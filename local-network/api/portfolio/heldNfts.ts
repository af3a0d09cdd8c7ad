/*
 * Works out NFT holdings by replaying an address's movements on one chain, then has readNft
 * describe each piece that is left.
 */
import type {Address} from 'viem'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {LocalChain} from '../../chain/LocalChain'
import {readNft} from '../nftRecords'
import type {World} from '../World'

/** What an address holds of all collections on a chain: the pieces that came in, less those that went out. */
export async function readHeldNfts(world: World, chain: LocalChain, owner: Address): Promise<NFTItem[]> {
  const pieces = new Map<string, {token: Address; piece: bigint; copies: bigint}>()
  for (const {token, piece, from, to, amount} of (await chain.activity.of(owner)).flatMap(it => it.movements)) {
    // Coins have no token and fungible tokens no piece, so neither is counted.
    if (!token || piece === undefined) continue
    const key = `${token}:${piece}`
    // Receiving 3 copies and sending 1 leaves 2. A transfer to oneself adds and subtracts the same
    // amount, hence no else between the two.
    const change = (to === owner ? amount : 0n) - (from === owner ? amount : 0n)
    pieces.set(key, {token, piece, copies: (pieces.get(key)?.copies ?? 0n) + change})
  }
  const held = [...pieces.values()].filter(({copies}) => copies > 0n)
  const nfts = await Promise.all(held.map(({token, piece, copies}) => readNft(world, chain, token, piece, copies)))
  return nfts.filter(nft => nft !== undefined)
}
