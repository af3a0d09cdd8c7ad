import {type Address, formatUnits} from 'viem'
import type {BridgeHistoryRecord} from '@/core/foundation/api/records/bridge'
import {tokenItem} from '../tokens'
import type {World} from '../World'
import {payoutOf} from './bridges'
import {readTransfers, type Transfer} from './readTransfers'

/** Newest first. A transfer is listed once its deposit is mined. */
export async function readBridgeHistory(world: World, owner: Address): Promise<BridgeHistoryRecord[]> {
  const own = (await readTransfers(world.chains)).filter(({sender}) => sender === owner)
  own.sort((one, other) => Number(other.blockNumber - one.blockNumber))
  const records = await Promise.all(own.map(transfer => describe(world, transfer)))
  return records.sort((one, other) => other.create_at - one.create_at)
}

async function describe(world: World, transfer: Transfer): Promise<BridgeHistoryRecord> {
  const {hash, blockNumber, from, to, amount} = transfer
  const {timestamp} = await from.chain.client.getBlock({blockNumber})
  const {status, received} = outcomeOf(transfer)
  return {
    status,
    create_at: Number(timestamp),
    detail_url: `${world.url}/scan/${from.chain.id}/tx/${hash}`,
    from_tx: {tx_id: hash},
    from_token: tokenItem(world, from.chain, from.token),
    to_token: tokenItem(world, to.chain, to.token),
    actual: {
      pay_token_amount: Number(formatUnits(amount, from.token.decimals)),
      receive_token_amount: Number(formatUnits(received, to.token.decimals)),
    },
  }
}

function outcomeOf({bridge, from, to, amount, release}: Transfer) {
  if (!release) return {status: 'pending', received: payoutOf(bridge, from, to, amount)}
  return release.chain === from.chain
    ? {status: 'failed', received: 0n}
    : {status: 'completed', received: release.amount}
}
