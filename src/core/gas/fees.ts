import type {ApiTx, GasLevel} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isCoreAccount} from '@/core/keyring/accountKinds'
import {toQuantity} from './units'

/** A gas level that a person chose. */
export interface GasChange extends GasLevel {
  /** Wei. It counts only where fees are sent in the form of EIP-1559. */
  maxPriorityFee: number
}

export function supports1559(chain: Chain, keyringType: string): boolean {
  return chain.eip[1559] && isCoreAccount({type: keyringType})
}

/** Wei. A level without a usable tip of its own offers its whole price. */
export function calcMaxPriorityFee({price, priority_price}: GasLevel): number {
  return priority_price && priority_price <= price ? priority_price : price
}

/** The level with the tip that belongs to it. */
export function toGasChange(level: GasLevel): GasChange {
  return {...level, maxPriorityFee: calcMaxPriorityFee(level)}
}

type FeeFields = Pick<ApiTx, 'gasPrice' | 'maxFeePerGas' | 'maxPriorityFeePerGas'>

/** The fee as it is signed. No tip means the whole price, and nodes refuse a tip above the price. */
export function feeFields({price, maxPriorityFee}: GasChange, is1559: boolean): FeeFields {
  if (!is1559) return {gasPrice: toQuantity(price)}
  const tip = maxPriorityFee > 0 ? Math.min(maxPriorityFee, price) : price
  return {maxFeePerGas: toQuantity(price), maxPriorityFeePerGas: toQuantity(tip)}
}

export function convertLegacyTo1559({chainId, from, to, value, data, gas, gasPrice, nonce}: ApiTx): ApiTx {
  return {chainId, from, to, value, data, gas, maxFeePerGas: gasPrice, maxPriorityFeePerGas: gasPrice, nonce}
}

export function convert1559ToLegacy({chainId, from, to, value, data, gas, maxFeePerGas, nonce}: ApiTx): ApiTx {
  return {chainId, from, to, value, data, gas, gasPrice: maxFeePerGas, nonce}
}
