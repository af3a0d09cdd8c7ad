import type {ChainEnum} from '@/core/foundation/chains/Chain'

/** One nonce of one sender on one chain, as the receipt watcher names it. */
interface WatchKeyParts {
  address: string
  nonce: number
  chain: ChainEnum
}

/** The nonce may be a hexadecimal or a decimal text: stored keys have both. */
export function makeWatchKey(address: string, nonce: string | number, chain: ChainEnum): string {
  return `${address}_${nonce}_${chain}`
}

/** The enum of a testnet that a person added holds a "_" itself. */
export function parseWatchKey(key: string): WatchKeyParts {
  const [address = '', nonce, ...chain] = key.split('_')
  return {address, nonce: Number(nonce), chain: chain.join('_')}
}
