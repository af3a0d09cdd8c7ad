import {encodeFunctionData, formatEther, formatUnits, toHex, zeroAddress} from 'viem'
import type {BridgeAggregator, RemoteBridgeQuote} from '@/core/foundation/api/records/bridge'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import {logoUrl} from '../drawLogo'
import {lessSlippage} from '../slippage'
import {findToken} from '../tokens'
import {findChain, type World} from '../World'
import {addressOf, BRIDGES, type Bridge, bridgeAbi, payoutOf, type Side} from './bridges'

/** Of a typical deposit. Quotes are also given to those who could not make it, so it is not tried out. */
const DEPOSIT_GAS = 60_000n

export const describeAggregator = (world: World, {aggregator}: Bridge): BridgeAggregator => ({
  ...aggregator,
  logo_url: logoUrl(world, aggregator.name),
})

export async function findSide(world: World, args: Arguments, side: 'from' | 'to'): Promise<Side> {
  const chain = findChain(world, args, `${side}_chain_id`)
  return {chain, token: await findToken(chain, args.text(`${side}_token_id`))}
}

/** The routes of one aggregator. */
export async function quoteBridges(world: World, args: Arguments): Promise<RemoteBridgeQuote[]> {
  const {from, to, offers} = await readOffers(world, args)
  const gasInCoins = Number(formatEther(DEPOSIT_GAS * (await from.chain.client.getGasPrice())))
  return offers.map(({bridge, payout}) => ({
    aggregator: describeAggregator(world, bridge),
    bridge_id: bridge.id,
    bridge: {id: bridge.id, name: bridge.name, logo_url: logoUrl(world, bridge.id)},
    to_token_amount: Number(formatUnits(payout, to.token.decimals)),
    gas_fee: {usd_value: gasInCoins * from.chain.coin.price},
    ferno_fee: {usd_value: 0},
    duration: bridge.seconds,
    approve_contract_id: bridge.address,
  }))
}

/** The transaction of one route. */
export async function buildDeposit(world: World, args: Arguments): Promise<ApiTx> {
  const {from, to, amount, offers} = await readOffers(world, args)
  const offer = offers.find(({bridge}) => bridge.id === args.text('bridge_id'))
  if (!offer) throw new ApiError(`there is no such route from ${from.token.symbol} to ${to.token.symbol}`)
  const token = addressOf(from)
  const deposit = [token, amount, BigInt(to.chain.id), addressOf(to), lessSlippage(offer.payout, args)] as const
  return {
    chainId: from.chain.id,
    from: args.address('user_addr'),
    to: offer.bridge.address,
    value: toHex(token === zeroAddress ? amount : 0n),
    data: encodeFunctionData({abi: bridgeAbi, functionName: 'deposit', args: deposit}),
  }
}

async function readOffers(world: World, args: Arguments) {
  const [from, to] = await Promise.all([findSide(world, args, 'from'), findSide(world, args, 'to')])
  const amount = args.quantity('from_token_raw_amount')
  const offers = BRIDGES.filter(({aggregator}) => aggregator.id === args.text('aggregator_id'))
    .map(bridge => ({bridge, payout: payoutOf(bridge, from, to, amount)}))
    .filter(({payout}) => payout > 0n)
  return {from, to, amount, offers}
}
