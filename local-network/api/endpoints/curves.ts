import {type Address, formatUnits} from 'viem'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import type {DatePrice, PricePoint} from '@/core/foundation/api/records/tokens'
import {unixNow} from '@/core/foundation/unixNow'
import type {Activity} from '../../chain/ActivityIndex'
import type {LocalChain} from '../../chain/LocalChain'
import {OPERATOR} from '../../chain/operator'
import {ApiError} from '../ApiError'
import {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {pastPrices} from '../pastPrices'
import {type Holding, readHoldings, readToken} from '../tokens'
import {findChain, findOwner, type World} from '../World'
import {readTotal, sumValues} from './balances'

const HOUR = 3600
const DAY = 24 * HOUR
const DAILY_PRICES = 400

/** Prices and net worth over time. Each curve ends at the figure that the other endpoints give. */
export function curveEndpoints(world: World): Endpoints {
  return {
    'GET /v1/token/price_curve': async (args): Promise<PricePoint[]> => {
      const priceAt = await findPrices(world, args)
      return priceAt ? recentTimes(args).map(({time, daysAgo}) => ({time_at: time, price: priceAt(daysAgo)})) : []
    },
    'GET /v1/token/date_price': async (args): Promise<DatePrice[]> => {
      const priceAt = await findPrices(world, args)
      return priceAt ? pastDates().map(({date, daysAgo}) => ({date_at: date, price: priceAt(daysAgo)})) : []
    },
    'GET /v1/user/total_net_curve': args => readNetCurve(world, args),
  }
}

/** Nothing for a token without a price. */
async function findPrices(world: World, args: Arguments) {
  const chain = findChain(world, args)
  const token = await readToken(chain, args.text('id'))
  if (!token) throw new ApiError(`${chain.name} has no token ${args.text('id')}`, {code: 404})
  return token.price ? pastPrices(token) : undefined
}

/** Every five minutes of a day, or every hour of a longer period, up to now. */
function recentTimes(args: Arguments) {
  const days = args.number('days', 1)
  const step = days > 1 ? HOUR : HOUR / 12
  const now = unixNow()
  return Array.from({length: (days * DAY) / step + 1}, (_, index) => {
    const age = days * DAY - index * step
    return {time: now - age, daysAgo: age / DAY}
  })
}

function pastDates() {
  const now = unixNow()
  return Array.from({length: DAILY_PRICES}, (_, index) => {
    const daysAgo = DAILY_PRICES - 1 - index
    return {date: new Date((now - daysAgo * DAY) * 1000).toISOString().slice(0, 10), daysAgo}
  })
}

/** Worked out backwards: the present total without what came in since, at the prices of the time. */
async function readNetCurve(world: World, args: Arguments): Promise<CurvePoint[]> {
  const owner = await findOwner(world, args)
  const [total, holdings, flows] = await Promise.all([
    readTotal(world, new Arguments({id: owner, is_core: true})),
    Promise.all(world.chains.map(chain => readHoldings(world, chain, owner))),
    Promise.all(world.chains.map(chain => readFlows(chain, owner))),
  ])
  const levelAt = priceLevel(holdings.flat().filter(({is_core}) => is_core))
  return recentTimes(args).map(({time, daysAgo}) => {
    // The clock of a chain can run ahead, and the last point must still be the total.
    const since = sumValues(flows.flat().filter(flow => daysAgo > 0 && flow.time > time))
    return {timestamp: time, usd_value: Math.max(0, total.total_usd_value - since) * levelAt(daysAgo)}
  })
}

/** What the holdings were worth some days ago, as a share of what they are worth now. */
function priceLevel(holdings: readonly Holding[]): (daysAgo: number) => number {
  const histories = holdings.map(({symbol, price, price_24h_change, amount}) => ({
    amount,
    priceAt: pastPrices({symbol, price, dayChange: price_24h_change ?? 0}),
  }))
  const worth = (daysAgo: number) => histories.reduce((sum, {amount, priceAt}) => sum + amount * priceAt(daysAgo), 0)
  const present = worth(0)
  return daysAgo => (present ? worth(daysAgo) / present : 1)
}

/** Play money from before all other dealings counts as held all along, so that a new wallet has a curve to show. */
async function readFlows(chain: LocalChain, owner: Address) {
  const activities = await chain.activity.of(owner)
  const firstDealing = activities.findIndex(({from}) => from !== OPERATOR)
  const dealings = firstDealing < 0 ? [] : activities.slice(firstDealing)
  return Promise.all(
    dealings.map(async activity => ({time: activity.time, usd_value: await readFlow(chain, owner, activity)})),
  )
}

async function readFlow(chain: LocalChain, owner: Address, {from, fee, movements}: Activity) {
  const paid = from === owner ? -Number(formatUnits(fee, 18)) * chain.coin.price : 0
  // A swap, a deposit or a loan only changes the form of what the address owns.
  const protocols: readonly string[] = [chain.contracts.exchange, chain.contracts.lending]
  const moved = await Promise.all(
    movements.map(async ({token: id = chain.serverId, from, to, amount, piece}) => {
      if (from === to || piece !== undefined || (from !== owner && to !== owner)) return 0
      if (protocols.includes(from) || protocols.includes(to)) return 0
      const token = await readToken(chain, id)
      if (!token?.isCore) return 0
      return Number(formatUnits(amount, token.decimals)) * token.price * (to === owner ? 1 : -1)
    }),
  )
  return moved.reduce((sum, value) => sum + value, paid)
}
