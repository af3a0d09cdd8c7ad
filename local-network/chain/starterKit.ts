import {type Address, encodeFunctionData, erc20Abi, getContractAddress, maxUint256, parseEther, parseUnits} from 'viem'
import {TOKENS, type TokenFacts} from './catalog'
import type {Contracts} from './compileContracts'
import {lowerCase} from './lowerCase'
import {CONTRACTS} from './operator'

// What a new address finds besides its play money, so that every part of a portfolio has something to show.

/** With five on each chain, a wallet's list is long enough to fold its small tokens. */
const DUST: readonly TokenFacts[] = [
  {symbol: 'SEED', name: 'Play Seed', decimals: 18, price: 0.08, dayChange: 0.12},
  {symbol: 'MOSS', name: 'Play Moss', decimals: 18, price: 0.06, dayChange: -0.03},
  {symbol: 'TWIG', name: 'Play Twig', decimals: 18, price: 0.03, dayChange: 0},
  {symbol: 'DEW', name: 'Play Dew', decimals: 18, price: 0.02, dayChange: -0.25},
  {symbol: 'SPORE', name: 'Play Spore', decimals: 18, price: 0.004, dayChange: 0.01},
]
const SCAM: TokenFacts = {symbol: 'claim-prize.example', name: 'You have won', decimals: 18, price: 0, dayChange: 0}

/** Of the collateral's value, this part may be borrowed. */
export const CREDIT_RATIO = 0.8
/** The kind of the items' collection that is a video. */
export const VIDEO_ITEM = 2n

const dollars = (amount: number) => parseUnits(String(amount), TOKENS.dollar.decimals)
const LENDING_STOCK = dollars(100_000_000)
const KIT = {poolShares: parseEther('0.5'), suppliedLeaves: parseEther('400'), borrowedDollars: dollars(300)}

/** A contract counts what it creates from 1. */
const madeBy = (from: Address, index: number) => lowerCase(getContractAddress({from, nonce: BigInt(index + 1)}))

/** The tokens that the airdrops send, by address. */
export const DROPPED_TOKENS = new Map<Address, TokenFacts & {isCore: boolean; isScam?: true}>([
  ...DUST.map((facts, index) => [madeBy(CONTRACTS.dustDrop, index), {...facts, isCore: true}] as const),
  [madeBy(CONTRACTS.scamDrop, 0), {...SCAM, isCore: false, isScam: true}],
])

/** The operator's transactions that make and fill the kit's contracts, in the order of their addresses. */
export function deployStarterKit<Creation>(create: (contract: string, args: unknown[]) => Creation) {
  const airdrop = (tokens: readonly TokenFacts[]) =>
    create('Airdrop', [tokens.map(({name}) => name), tokens.map(({symbol}) => symbol)])
  const callToken = (to: Address, functionName: 'approve' | 'transfer', amount: bigint) => ({
    to,
    data: encodeFunctionData({abi: erc20Abi, functionName, args: [CONTRACTS.lending, amount]}),
  })
  return [
    create('Lending', [CONTRACTS.leaf, CONTRACTS.dollar, dollars(TOKENS.leaf.price * CREDIT_RATIO)]),
    airdrop(DUST),
    airdrop([SCAM]),
    callToken(CONTRACTS.leaf, 'approve', maxUint256),
    callToken(CONTRACTS.dollar, 'transfer', LENDING_STOCK),
  ]
}

/** The operator's transactions that hand the kit to an address. */
export function giveStarterKit(contracts: Contracts, owner: Address) {
  const call = (to: Address, contract: string, functionName: string, ...args: bigint[]) => ({
    to,
    data: encodeFunctionData({abi: contracts.get(contract).abi, functionName, args: [owner, ...args]}),
  })
  return [
    call(CONTRACTS.exchange, 'Exchange', 'transferShares', KIT.poolShares),
    call(CONTRACTS.lending, 'Lending', 'open', KIT.suppliedLeaves, KIT.borrowedDollars),
    call(CONTRACTS.items, 'PlayItems', 'mint', VIDEO_ITEM, 1n),
    call(CONTRACTS.dustDrop, 'Airdrop', 'drop'),
    call(CONTRACTS.scamDrop, 'Airdrop', 'drop'),
  ]
}
