import {BigNumber} from 'bignumber.js'

/** So many nonces may be missing: another wallet with the same key can be ahead of what is known here. */
const MOST_SKIPPED = 10

interface Nonces {
  /** A number, decimal text or 0x-hex. What is not known yet is "", and is not far ahead. */
  nonce: number | string
  expectedNonce: number | string
}

/** Such a transaction waits until all nonces before it are used, and the sender may never use them. */
export function isNonceFarAhead({nonce, expectedNonce}: Nonces): boolean {
  return new BigNumber(expectedNonce).plus(MOST_SKIPPED).lt(nonce)
}
