/** The lowest gas limit that a transaction may carry. */
export const MINIMUM_GAS_LIMIT = 21_000
