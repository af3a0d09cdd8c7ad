import {keccak256, toBytes} from 'viem'
import type {TokenFacts} from '../chain/catalog'

type PricedToken = Pick<TokenFacts, 'symbol' | 'price' | 'dayChange'>

/** Lengths of the waves that a price follows, in days. */
const WAVES = [0.07, 0.17, 0.41, 1.3, 3.7, 11, 29, 83, 241]
/** How far a wave of one day moves a price, as a fraction. Longer ones move it further. */
const SWING = 0.008

/**
 * Gives a token's made-up price some days ago. It ends at today's price and agrees with the change of the last day. A
 * token without such a change never moved.
 */
export function pastPrices({symbol, price, dayChange}: PricedToken): (daysAgo: number) => number {
  if (!dayChange) return () => price
  const phases = keccak256(toBytes(symbol), 'bytes')
  const waves = (daysAgo: number) =>
    WAVES.reduce((sum, length, index) => {
      const angle = (2 * Math.PI * daysAgo) / length + (phases[index] ?? 0)
      return sum + SWING * Math.sqrt(length) * Math.sin(angle)
    }, 0)
  const today = waves(0)
  const drift = waves(1) - today + Math.log1p(dayChange)
  return daysAgo => price * Math.exp(waves(daysAgo) - today - drift * Math.min(daysAgo, 1))
}
