import {type Address, ContractFunctionExecutionError, erc20Abi, formatUnits, HttpRequestError, isAddress} from 'viem'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {TOKENS, type TokenFacts} from '../chain/catalog'
import type {LocalChain} from '../chain/LocalChain'
import {lowerCase} from '../chain/lowerCase'
import {DROPPED_TOKENS} from '../chain/starterKit'
import {ApiError} from './ApiError'
import {logoUrl} from './drawLogo'
import {listExchangesTaking} from './parties/exchanges'
import type {World} from './World'

/** A token of a chain, its coin included. */
export interface Token extends TokenFacts {
  /** Contract address, or the chain's name for its coin. */
  id: string
  isCore: boolean
  isScam?: true
}

/** Tokens that an address holds or held, and those that everybody knows. */
export async function listTokenIds(chain: LocalChain, owner: Address): Promise<string[]> {
  const {dollar, leaf, wrappedCoin} = chain.contracts
  const activities = await chain.activity.of(owner)
  const seen = activities.flatMap(({movements}) =>
    movements.flatMap(({token, piece}) => (token && piece === undefined ? [token] : [])),
  )
  return [...new Set([chain.serverId, dollar, leaf, wrappedCoin, ...seen])]
}

export const coinOf = ({coin, serverId}: LocalChain): Token => ({...coin, id: serverId, decimals: 18, isCore: true})

/** Nothing if the chain has no such token. */
export async function readToken(chain: LocalChain, id: string): Promise<Token | undefined> {
  const {coin, contracts, client} = chain
  if (id === chain.serverId) return coinOf(chain)
  if (!isAddress(id, {strict: false})) return undefined
  const address = lowerCase(id)
  const pooled = {[contracts.dollar]: TOKENS.dollar, [contracts.leaf]: TOKENS.leaf}[address]
  const factor = chain.priceFactors.get(address) ?? 1
  if (pooled) return {...pooled, price: pooled.price * factor, id: address, isCore: true}
  const dropped = DROPPED_TOKENS.get(address)
  if (dropped) return {...dropped, id: address}
  if (address === contracts.wrappedCoin) {
    const names = {name: `Wrapped ${coin.name}`, symbol: `W${coin.symbol}`}
    return {...coin, ...names, id: address, decimals: 18, isCore: true}
  }
  try {
    const [name, symbol, decimals] = await Promise.all([
      client.readContract({address, abi: erc20Abi, functionName: 'name'}),
      client.readContract({address, abi: erc20Abi, functionName: 'symbol'}),
      client.readContract({address, abi: erc20Abi, functionName: 'decimals'}),
    ])
    return {id: address, name, symbol, decimals, price: 0, dayChange: 0, isCore: false}
  } catch (error) {
    if (error instanceof ContractFunctionExecutionError && isFromChain(error)) return undefined
    throw error
  }
}

/** For a token that a caller names. */
export async function findToken(chain: LocalChain, id: string): Promise<Token> {
  const token = await readToken(chain, id)
  if (!token) throw new ApiError(`${chain.name} has no token ${id}`, {code: 404})
  return token
}

/** The same error also tells that the node could not be reached. */
export const isFromChain = (error: ContractFunctionExecutionError) =>
  !error.walk(cause => cause instanceof HttpRequestError)

export function readBalance({client, serverId}: LocalChain, owner: Address, {id}: Token): Promise<bigint> {
  if (id === serverId) return client.getBalance({address: owner})
  return client.readContract({address: `0x${id.slice(2)}`, abi: erc20Abi, functionName: 'balanceOf', args: [owner]})
}

/** A token's record with what somebody holds of it. */
export type Holding = TokenItem & {raw_amount: string; usd_value: number}

export function tokenItem(world: World, chain: LocalChain, token: Token, balance = 0n): Holding {
  const {id, name, symbol, decimals, price, dayChange, isCore, isScam = false} = token
  const amount = Number(formatUnits(balance, decimals))
  return {
    id,
    chain: chain.serverId,
    name,
    symbol,
    display_symbol: null,
    optimized_symbol: symbol,
    decimals,
    logo_url: logoUrl(world, symbol),
    price,
    price_24h_change: dayChange,
    amount,
    raw_amount: balance.toString(),
    raw_amount_hex_str: `0x${balance.toString(16)}`,
    usd_value: amount * price,
    time_at: 0,
    is_core: isCore,
    is_verified: isCore,
    is_wallet: isCore,
    is_scam: isScam,
    is_suspicious: isScam,
    is_infinity: false,
    credit_score: isCore ? 100 : 0,
    low_credit_score: isScam,
    cex_ids: listExchangesTaking(world, chain, id).map(exchange => exchange.id),
  }
}

/** Tokens that an address holds on a chain. */
export async function readHoldings(world: World, chain: LocalChain, owner: Address): Promise<Holding[]> {
  const ids = await listTokenIds(chain, owner)
  const items = await Promise.all(
    ids.map(async id => {
      const token = await readToken(chain, id)
      return token && tokenItem(world, chain, token, await readBalance(chain, owner, token))
    }),
  )
  return items.filter(item => item !== undefined).filter(({raw_amount}) => raw_amount !== '0')
}
