/*
 * Gives tests a gas market of three fixed levels and a custom one, in wei.
 */
import type {GasLevel} from '@/core/foundation/api/records/transactions'

export const GWEI = 1e9

const level = (name: string, price: number, priority_price: number | null): GasLevel => ({
  level: name,
  price,
  priority_price,
  front_tx_count: 0,
  estimated_seconds: 30,
})

export const slow = level('slow', 2 * GWEI, GWEI)
export const normal = level('normal', 5 * GWEI, GWEI)
export const fast = level('fast', 8 * GWEI, 2 * GWEI)

/**
 * The array and its custom level are new on each call, the other three objects shared.
 */
export const gasMarket = (customPrice = 0) => [slow, normal, fast, level('custom', customPrice, null)]
