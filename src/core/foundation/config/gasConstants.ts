import type {ChainEnum} from '../chains/Chain'

/** The lowest gas limit that a transaction may carry. */
export const MINIMUM_GAS_LIMIT = 21_000

/** Chains whose gas price oracle tells what a transaction costs on Ethereum. */
export const OP_STACK_ENUMS: readonly ChainEnum[] = ['OP', 'BASE', 'ZORA', 'BLAST', 'MODE', 'UNI', 'INK', 'WORLD']
