import {isFresh} from '@/core/foundation/isFresh'
import type {GasSelection} from './preferenceStore'

const CUSTOM_PRICE_KEPT_MS = 60 * 60 * 1000

/** Lays a new choice over the last one: a price keeps the level that was chosen before it. */
export function rememberGasSelection(last: GasSelection | undefined, selection: GasSelection): GasSelection {
  const expiry = selection.lastTimeSelect === 'gasPrice' ? {expireAt: Date.now() + CUSTOM_PRICE_KEPT_MS} : {}
  return {...last, ...selection, ...expiry}
}

/** A price of one's own is offered for an hour, then the level chosen before it. */
export function offeredGasSelection(last: GasSelection | undefined): GasSelection | null | undefined {
  if (last?.lastTimeSelect !== 'gasPrice') return last
  if (last.expireAt && isFresh(last.expireAt - CUSTOM_PRICE_KEPT_MS, CUSTOM_PRICE_KEPT_MS)) return last
  return last.gasLevel ? {lastTimeSelect: 'gasLevel', gasLevel: last.gasLevel} : null
}
