import type {ChainEnum, ChainId} from '../chains/Chain'

/** The lowest gas limit that a transaction may carry. */
export const MINIMUM_GAS_LIMIT = 21_000

/** On these a plain transfer takes more gas than that. */
export const CAN_NOT_SPECIFY_INTRINSIC_GAS_CHAINS: readonly ChainEnum[] = ['ARBITRUM', 'ERA', 'MANTLE', 'ABS']

/** Chains whose gas price oracle tells what a transaction costs on Ethereum. */
export const OP_STACK_ENUMS: readonly ChainEnum[] = ['OP', 'BASE', 'ZORA', 'BLAST', 'MODE', 'UNI', 'INK', 'WORLD']

/** Rollups whose oracle the wallet asks for that cost. */
export const CAN_ESTIMATE_L1_FEE_CHAINS: readonly ChainEnum[] = [...OP_STACK_ENUMS, 'SCRL']

/** The gas limit is so many times the estimate: the chain may change before the transaction is mined. */
export const DEFAULT_GAS_LIMIT_RATIO = 1.5

/** Moonbeam, Moonriver and their testnet also charge gas for storage proofs, which an estimate may miss. */
export const SAFE_GAS_LIMIT_RATIO: Readonly<Record<ChainId, number>> = {1284: 2, 1285: 2, 1287: 2}
