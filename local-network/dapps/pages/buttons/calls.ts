/*
 * Encodes calls of Play Dollar and the art collection as objects that a visit's send accepts.
 * Nothing is sent from here. Amounts are expected in the token's smallest unit, so callers scale
 * text with dollars first.
 */
import {type Address, encodeFunctionData, erc20Abi, erc721Abi, type Hex, parseUnits} from 'viem'
import {playTokenAbi} from '../../../chain/abis'
import {TOKENS} from '../../../chain/catalog'
import {CONTRACTS} from '../../../chain/operator'

/**
 * With 6 decimals, '25' becomes 25_000_000n.
 */
export const dollars = (amount: string) => parseUnits(amount, TOKENS.dollar.decimals)

export const transferDollars = (to: Address, amount: bigint) => ({
  to: CONTRACTS.dollar,
  data: encodeFunctionData({abi: erc20Abi, functionName: 'transfer', args: [to, amount]}),
})

export const approveDollars = (spender: Address, amount: bigint) => ({
  to: CONTRACTS.dollar,
  data: encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [spender, amount]}),
})

/** Several calls of Play Dollar in one transaction. */
export const batch = (...calls: {data: Hex}[]) => ({
  to: CONTRACTS.dollar,
  data: encodeFunctionData({abi: playTokenAbi, functionName: 'multicall', args: [calls.map(({data}) => data)]}),
})

/**
 * Covers every piece the sender owns, including later ones, until the same call is made with
 * false.
 */
export const approveAllArt = (operator: Address) => ({
  to: CONTRACTS.art,
  data: encodeFunctionData({abi: erc721Abi, functionName: 'setApprovalForAll', args: [operator, true]}),
})
