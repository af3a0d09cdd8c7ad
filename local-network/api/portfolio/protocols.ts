/*
 * Reads an address's DeFi positions from the local contracts and shapes them into the records of
 * the portfolio. readPool and readLending turn contract state into token amounts, position values
 * them and nets out debts, and project wraps them with a name, site and logo. readProtocols joins
 * both for one chain, while readApps adds a project that belongs to no chain. netValueOf sums the
 * results for an address's total worth.
 */
import {type Address, parseAbi} from 'viem'
import type {ComplexProtocol, PortfolioItem} from '@/core/foundation/api/records/protocols'
import {unixNow} from '@/core/foundation/unixNow'
import {TOKENS} from '../../chain/catalog'
import type {LocalChain} from '../../chain/LocalChain'
import {CREDIT_RATIO} from '../../chain/starterKit'
import {logoUrl} from '../drawLogo'
import {coinOf, type Holding, type Token, tokenItem} from '../tokens'
import type {World} from '../World'

const POOL = parseAbi([
  'function sharesOf(address) view returns (uint256)',
  'function reservesFor(uint256) view returns (uint256, uint256)',
])
const LENDING = parseAbi(['function accounts(address) view returns (uint256, uint256)'])

/**
 * 1000 whole dollars in smallest units, the form in which tokenItem also gets the amounts read
 * from contracts.
 */
const APP_DEPOSIT = 1000n * 10n ** BigInt(TOKENS.dollar.decimals)

/**
 * The name has to be a key of both the catalog and the chain's contracts: the first gives the
 * facts, the second the address on this chain.
 */
const playToken = ({contracts}: LocalChain, name: keyof typeof TOKENS): Token => ({
  ...TOKENS[name],
  id: contracts[name],
  isCore: true,
})

/** Every DeFi project of a chain, also those in which the address has no position. */
export async function readProtocols(world: World, chain: LocalChain, owner: Address): Promise<ComplexProtocol[]> {
  const [pool, lending] = await Promise.all([readPool(world, chain, owner), readLending(world, chain, owner)])
  return [
    {...project(world, 'Play Exchange', pool), id: `${chain.serverId}_play_exchange`, chain: chain.serverId},
    {...project(world, 'Play Lending', lending), id: `${chain.serverId}_play_lending`, chain: chain.serverId},
  ]
}

/** The app has no node here. Whoever got the starter kit on the first chain has a fixed deposit in it. */
export async function readApps(world: World, owner: Address): Promise<Omit<ComplexProtocol, 'chain'>[]> {
  const [chain] = world.chains
  if (!chain || !(await chain.activity.of(owner)).some(({to}) => to === chain.contracts.dustDrop)) return []
  const deposit = tokenItem(world, chain, playToken(chain, 'dollar'), APP_DEPOSIT)
  return [{...project(world, 'Play Markets', [position('Deposit', 'deposit', [deposit])]), id: 'play_markets'}]
}

/**
 * Debts were already subtracted in each position's stats, so they must not be taken off here
 * again.
 */
export function netValueOf(protocols: readonly Pick<ComplexProtocol, 'portfolio_item_list'>[]): number {
  const positions = protocols.flatMap(({portfolio_item_list}) => portfolio_item_list)
  return positions.reduce((sum, {stats}) => sum + (stats?.net_usd_value ?? 0), 0)
}

async function readPool(world: World, chain: LocalChain, owner: Address): Promise<PortfolioItem[]> {
  const pool = {address: chain.contracts.exchange, abi: POOL}
  const shares = await chain.client.readContract({...pool, functionName: 'sharesOf', args: [owner]})
  // Without shares there is nothing to convert, and the second contract call is spared.
  if (!shares) return []
  // Shares are no token amounts. The contract tells how many coins and dollars they stand for, in
  // that order.
  const [coins, dollars] = await chain.client.readContract({...pool, functionName: 'reservesFor', args: [shares]})
  const supplied = [
    tokenItem(world, chain, coinOf(chain), coins),
    tokenItem(world, chain, playToken(chain, 'dollar'), dollars),
  ]
  return [position('Liquidity Pool', pool.address, supplied)]
}

async function readLending(world: World, chain: LocalChain, owner: Address): Promise<PortfolioItem[]> {
  const address = chain.contracts.lending
  const [leaves, debt] = await chain.client.readContract({
    address,
    abi: LENDING,
    functionName: 'accounts',
    args: [owner],
  })
  // Leaves are the collateral, and an account without them gets no position.
  if (!leaves) return []
  const supplied = tokenItem(world, chain, playToken(chain, 'leaf'), leaves)
  const borrowed = tokenItem(world, chain, playToken(chain, 'dollar'), debt)
  // A debt of zero is left out altogether, so no empty loan is listed.
  const item = position('Lending', address, [supplied], debt ? [borrowed] : [])
  // Compares the credit that the leaves allow with what is owed. Leaves worth 300 against a debt
  // worth 100 give three times CREDIT_RATIO; below 1 the debt exceeds the credit. Null without a
  // debt avoids dividing by zero.
  const health_rate = debt ? (supplied.usd_value * CREDIT_RATIO) / borrowed.usd_value : null
  // Replaces the 'common' type that position sets, and keeps its token lists beside the added
  // rate.
  return [{...item, detail_types: ['lending'], detail: {...item.detail, health_rate}}]
}

/**
 * The first dapp serves as the site of every project, and the API's own address stands in when
 * there is no dapp.
 */
function project(world: World, name: string, portfolio_item_list: PortfolioItem[]) {
  const site_url = world.dapps[0]?.url ?? world.url
  return {name, site_url, logo_url: logoUrl(world, name), has_supported_portfolio: true, portfolio_item_list}
}

/** A debt is negative among the position's assets, and positive in its details. */
function position(name: string, poolId: string, supplied: Holding[], borrowed: Holding[] = []): PortfolioItem {
  // Copies are negated so that the details below keep the positive originals. With 300 supplied
  // and 100 borrowed, the assets hold 300 and -100, and the net value is 200.
  const debts = borrowed.map(token => ({...token, amount: -token.amount, usd_value: -token.usd_value}))
  const assets = [...supplied, ...debts]
  return {
    name,
    pool: {id: poolId},
    stats: {net_usd_value: assets.reduce((sum, {usd_value}) => sum + usd_value, 0)},
    asset_token_list: assets,
    update_at: unixNow(),
    detail_types: ['common'],
    detail: {supply_token_list: supplied, borrow_token_list: borrowed},
  }
}
