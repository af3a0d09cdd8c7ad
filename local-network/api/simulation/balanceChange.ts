/*
 * Nets a list of asset movements into what one owner gained and lost. The movements are first
 * summed per asset; the sums then go through the same reader twice, once negated, so that losses
 * come out as positive amounts on the sent side. An asset is therefore listed on one side at most,
 * and one that nets to zero on neither.
 */
import type {Address} from 'viem'
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import type {LocalChain} from '../../chain/LocalChain'
import type {Movement} from '../../chain/readMovements'
import {readNft} from '../nftRecords'
import {readToken, tokenItem} from '../tokens'
import type {World} from '../World'

type Change = Omit<Movement, 'from' | 'to'>

/** What the movements leave the owner with, more or less than before. The gas is not part of it. */
export async function describeBalanceChange(
  world: World,
  chain: LocalChain,
  owner: Address,
  movements: readonly Movement[],
): Promise<BalanceChange> {
  const changes = sumUp(owner, movements)
  const losses = changes.map(change => ({...change, amount: -change.amount}))
  const [sent, received] = await Promise.all([
    describeGains(world, chain, losses),
    describeGains(world, chain, changes),
  ])
  return {
    success: true,
    error: null,
    usd_value_change: received.worth - sent.worth,
    send_token_list: sent.tokens,
    receive_token_list: received.tokens,
    send_nft_list: sent.nfts,
    receive_nft_list: received.nfts,
  }
}

/**
 * Addresses are compared as plain strings, so the owner must be spelled as in the movements.
 * Sending 5n and getting back 2n of one token gives -3n; a transfer to oneself gives 0n.
 */
function sumUp(owner: Address, movements: readonly Movement[]): Change[] {
  const changes = new Map<string, Change>()
  for (const {from, to, amount, ...asset} of movements) {
    const key = `${asset.token}:${asset.piece}`
    const change = (to === owner ? amount : 0n) - (from === owner ? amount : 0n)
    changes.set(key, {...asset, amount: (changes.get(key)?.amount ?? 0n) + change})
  }
  return [...changes.values()]
}

async function describeGains(world: World, chain: LocalChain, changes: readonly Change[]) {
  const tokens = []
  const nfts = []
  for (const {token: contract, piece, amount} of changes.filter(({amount}) => amount > 0n)) {
    // Compared with undefined, because a piece numbered zero would be falsy.
    if (contract && piece !== undefined) {
      const nft = await readNft(world, chain, contract, piece, amount)
      if (nft) nfts.push(nft)
    } else {
      const token = await readToken(chain, contract ?? chain.serverId)
      if (token) tokens.push(tokenItem(world, chain, token, amount))
    }
  }
  // NFTs add nothing to the worth, so the dollar change covers tokens and coins only.
  return {tokens, nfts, worth: tokens.reduce((sum, {usd_value}) => sum + usd_value, 0)}
}
