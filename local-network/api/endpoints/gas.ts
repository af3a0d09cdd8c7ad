import {parseGwei} from 'viem'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {LocalChain} from '../../chain/LocalChain'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {findChain, findChainById, type World} from '../World'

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
  return {
    'GET /v1/wallet/gas_market': gasMarket,
    'POST /v2/wallet/gas_market': gasMarket,
    'GET /v1/wallet/gas_price_stats': async args => ({median: await readMedianPrice(findChain(world, args))}),
    'POST /v1/wallet/history_tx_used_gas': async args => {
      const tx = args.record('tx')
      return {gas_used: await readPastGas(findChainById(world, Number(tx.quantity('chainId'))), tx)}
    },
    // Only Ethereum has guarded pushes, so that both answers can be seen.
    'GET /v1/wallet/supported_push_type': args => ({
      default: true,
      low_gas: false,
      mev: findChain(world, args).id === 1,
    }),
  }
}

/** Of what the latest blocks' transactions paid for a unit of gas. */
async function readMedianPrice({client}: LocalChain): Promise<number> {
  const {baseFeePerGas, reward = []} = await client.getFeeHistory({blockCount: 20, rewardPercentiles: [50]})
  const prices = reward.map(([tip = 0n], block) => Number((baseFeePerGas[block] ?? 0n) + tip))
  return prices.sort((one, other) => one - other)[Math.floor(prices.length / 2)] ?? 0
}

/** The most that a call of the same function has used; zero if there was none. */
async function readPastGas({activity}: LocalChain, tx: Arguments): Promise<number> {
  if (!tx.optionalText('to')) return 0
  const contract = tx.address('to')
  const selector = (tx.optionalText('data') ?? '0x').slice(0, 10).toLowerCase()
  const alike = (await activity.of(contract)).filter(
    ({to, input, succeeded}) => succeeded && to === contract && input.slice(0, 10) === selector,
  )
  return Math.max(0, ...alike.map(({gasUsed}) => Number(gasUsed)))
}
