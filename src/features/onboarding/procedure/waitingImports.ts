import {memoryHolder} from '@/core/keyring/memoryHolder'

/** Runs during the visit to the password step. */
export type WaitingImport = (visit: AbortSignal) => Promise<void>

/** Imports that wait until the wallet has its first password. The password step of each carries its handle. */
export const waitingImports = memoryHolder<WaitingImport>()
