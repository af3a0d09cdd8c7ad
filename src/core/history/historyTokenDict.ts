import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {appJsonStore} from '@/core/foundation/storage/atomByMMKV'

/** Tokens as histories show them, by the key that `fetchHistoryTokenUUId` gives. */
export const HISTORY_TOKEN_DICT = '@HistoryTokenDict'

/** Key under which histories look a token up. */
export function fetchHistoryTokenUUId(tokenId: string, chain: string): string {
  return `${chain}_token:${tokenId}`
}

/** Lets histories show the token's symbol, logo and price. */
export function localHistoryFillTokenDict(token: TokenItem) {
  const known = appJsonStore.getItem<Record<string, TokenItem>>(HISTORY_TOKEN_DICT, {})
  appJsonStore.setItem(HISTORY_TOKEN_DICT, {...known, [fetchHistoryTokenUUId(token.id, token.chain)]: token})
}
