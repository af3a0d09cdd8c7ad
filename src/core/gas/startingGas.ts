import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {GasSelection} from '@/core/preferences/preferenceStore'
import {t} from '@/i18n'
import type {GasChange} from './fees'
import type {TxParams} from './normalizeTxParams'

interface StartingGas {
  level: string
  /** Wei that the gas market is asked about as its custom level; zero for none. */
  customPrice: number
}

/** A speed-up or a cancellation: it takes the place of a pending transaction. */
export function isReplacement({isSpeedUp, isCancel}: TxParams): boolean {
  return Boolean(isSpeedUp || isCancel)
}

/** The price that the app itself worked out, else the person's last choice on the chain. A dapp's price never counts. */
export function startingGas(request: TxParams, last: GasSelection | null | undefined): StartingGas {
  const {gasPrice, maxFeePerGas, isSend, isSwap, isBridge} = request
  if (isReplacement(request)) return {level: 'custom', customPrice: Number(gasPrice || maxFeePerGas || 0)}
  if ((isSend || isSwap || isBridge) && Number(gasPrice) > 0) return {level: 'custom', customPrice: Number(gasPrice)}
  if (last?.lastTimeSelect === 'gasPrice') return {level: 'custom', customPrice: last.gasPrice ?? 0}
  return {level: last?.gasLevel ?? 'normal', customPrice: 0}
}

/**
 * Nodes take a replacement only if it raises the pending transaction's tip as well as its price. The request names the
 * least tip for that. No tip stands for the whole price.
 */
export function withLeastTip(request: TxParams, gas: GasChange): GasChange {
  const leastTip = isReplacement(request) ? Number(request.maxPriorityFeePerGas || 0) : 0
  return gas.maxPriorityFee > 0 && gas.maxPriorityFee < leastTip ? {...gas, maxPriorityFee: leastTip} : gas
}

/** The market's normal level. While that has no price, a faster one must do, or else a slower one. */
export function normalLevel(gasList: readonly GasLevel[]): GasLevel | undefined {
  const find = (name: string) => gasList.find(({level}) => level === name)
  return find('normal') ?? find('fast') ?? find('slow')
}

/** The level of that name, or the normal one if the market no longer has it. */
export function pickLevel(gasList: readonly GasLevel[], name: string): GasLevel {
  const picked = gasList.find(({level}) => level === name) ?? normalLevel(gasList)
  if (!picked) throw new Error(t('page.signTx.noGasPrices'))
  return picked
}

/** What the next transaction on the chain starts with. Replacements and swaps are priced for themselves only. */
export function selectionToRemember(request: TxParams, {level, price}: GasLevel): GasSelection | undefined {
  if (isReplacement(request) || request.isSwap) return undefined
  return level === 'custom'
    ? {lastTimeSelect: 'gasPrice', gasPrice: price}
    : {lastTimeSelect: 'gasLevel', gasLevel: level}
}
