import {getDefaultStore} from 'jotai'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {tokenDictAtom} from './historyAtoms'

/** Key under which histories look a token up. */
export function fetchHistoryTokenUUId(tokenId: string, chain: string): string {
  return `${chain}_token:${tokenId}`
}

/** Both keys under which a token or an NFT may stand in a dictionary. */
export function historyTokenKeys(tokenId: string, chain: string): string[] {
  return [tokenId, fetchHistoryTokenUUId(tokenId, chain)]
}

/** Lets histories show the token's symbol, logo and price. */
export function localHistoryFillTokenDict(token: TokenItem) {
  getDefaultStore().set(tokenDictAtom, known => ({...known, [fetchHistoryTokenUUId(token.id, token.chain)]: token}))
}
