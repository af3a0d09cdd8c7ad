import {type Address, formatUnits, type Hash, TransactionNotFoundError} from 'viem'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import type {Activity} from '../../chain/ActivityIndex'
import type {LocalChain} from '../../chain/LocalChain'
import {findToken, tokenItem} from '../tokens'
import type {World} from '../World'
import {readSwapCall} from './routers'

/** What a wallet says of a swap that it has pushed. */
export interface SwapReport {
  owner: Address
  chainId: number
  hash: Hash
  /** Seconds since the epoch. */
  time: number
  payId: string
  receiveId: string
  /** Whole tokens, as quoted. */
  amounts: SwapTrade['actual']
}

/** Newest first. The chains know every swap through a router. Reports add the wraps, and what is not mined yet. */
export async function readSwapHistory(world: World, owner: Address, reports: readonly SwapReport[]) {
  const trades = world.chains.map(async chain => {
    const reported = reports.filter(report => report.owner === owner && report.chainId === chain.id)
    // In this order, a swap that is mined between the two reads is not missed.
    const waiting = await Promise.all(reported.map(async report => ((await isKnown(chain, report)) ? [report] : [])))
    const own = (await chain.activity.of(owner)).filter(({from}) => from === owner)
    const mined = own.flatMap(activity => {
      const pair = readSwapCall(chain, activity.to, activity.input) ?? reported.find(({hash}) => hash === activity.hash)
      return pair ? describeMined(world, chain, activity, pair) : []
    })
    const pending = waiting.flat().filter(report => !own.some(({hash}) => hash === report.hash))
    return Promise.all([...mined, ...pending.map(report => describePending(world, chain, report))])
  })
  return (await Promise.all(trades))
    .flat()
    .reverse()
    .sort((one, other) => other.create_at - one.create_at)
}

/** A node forgets a transaction that was replaced. */
async function isKnown({client}: LocalChain, {hash}: SwapReport): Promise<boolean> {
  try {
    await client.getTransaction({hash})
    return true
  } catch (error) {
    if (error instanceof TransactionNotFoundError) return false
    throw error
  }
}

type Pair = Pick<SwapReport, 'payId' | 'receiveId'>

async function describePair(world: World, chain: LocalChain, {payId, receiveId}: Pair) {
  const [pay, receive] = await Promise.all([findToken(chain, payId), findToken(chain, receiveId)])
  return {
    chain: chain.serverId,
    pay_token: tokenItem(world, chain, pay),
    receive_token: tokenItem(world, chain, receive),
  }
}

async function describeMined(world: World, chain: LocalChain, activity: Activity, pair: Pair): Promise<SwapTrade> {
  const {hash, time, succeeded, from: owner, movements} = activity
  const tokens = await describePair(world, chain, pair)
  const moved = (side: 'from' | 'to', {id, decimals}: {id: string; decimals: number}) => {
    const movement = movements.find(move => move[side] === owner && (move.token ?? chain.serverId) === id)
    return Number(formatUnits(movement?.amount ?? 0n, decimals))
  }
  return {
    ...tokens,
    tx_id: hash,
    status: succeeded ? 'Finished' : 'Failed',
    create_at: time,
    finished_at: time,
    actual: {
      pay_token_amount: moved('from', tokens.pay_token),
      receive_token_amount: moved('to', tokens.receive_token),
    },
  }
}

async function describePending(world: World, chain: LocalChain, report: SwapReport): Promise<SwapTrade> {
  const {hash, time, amounts} = report
  const tokens = await describePair(world, chain, report)
  return {...tokens, tx_id: hash, status: 'Pending', create_at: time, finished_at: 0, actual: amounts}
}
