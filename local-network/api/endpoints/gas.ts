import {parseGwei} from 'viem'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {findChain, type World} from '../World'

/** What a level pays on top of the base fee, and how long it then waits. */
const LEVELS = [
  {level: 'slow', tip: parseGwei('1'), estimated_seconds: 60, front_tx_count: 200},
  {level: 'normal', tip: parseGwei('1.5'), estimated_seconds: 30, front_tx_count: 50},
  {level: 'fast', tip: parseGwei('2'), estimated_seconds: 10, front_tx_count: 0},
] as const

const SLOWER = {estimated_seconds: 600, front_tx_count: 1000}

export function gasEndpoints(world: World): Endpoints {
  const gasMarket = async (args: Arguments): Promise<GasLevel[]> => {
    const {client} = findChain(world, args)
    const {baseFeePerGas} = await client.getBlock()
    const baseFee = baseFeePerGas ?? 0n
    const custom = args.number('custom_price', 0)
    const levels = LEVELS.map(({tip, ...level}) => ({
      ...level,
      // The base fee may rise by an eighth with each block.
      price: Number((baseFee * 5n) / 4n + tip),
      priority_price: Number(tip),
      base_fee: Number(baseFee),
    }))
    const {estimated_seconds, front_tx_count} = levels.findLast(({price}) => price <= custom) ?? SLOWER
    const likeCustom = {estimated_seconds, front_tx_count, base_fee: Number(baseFee), priority_price: null}
    return [...levels, {level: 'custom', price: custom, ...likeCustom}]
  }
  return {'GET /v1/wallet/gas_market': gasMarket, 'POST /v2/wallet/gas_market': gasMarket}
}
