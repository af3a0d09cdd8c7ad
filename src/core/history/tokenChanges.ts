import type {HistoryTransfer, TxHistoryItem} from '@/core/foundation/api/records/history'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {fetchHistoryTokenUUId} from './historyTokenDict'

/** A token or an NFT, as far as a history knows it. */
export type ChangedToken = Partial<TokenItem> & {collection?: {is_core?: boolean} | null}

/** One asset that a transaction moved. */
export interface TokenChange extends HistoryTransfer {
  type: 'receive' | 'send' | 'approve'
  token?: ChangedToken
}

/** Dictionaries are keyed in one of two ways, by the endpoint that they come from. */
export function findHistoryToken<Token>(tokenDict: Record<string, Token> | undefined, tokenId: string, chain: string) {
  return tokenDict?.[tokenId] ?? tokenDict?.[fetchHistoryTokenUUId(tokenId, chain)]
}

/** A transaction that failed has moved nothing. */
export function tokenChangesOf(item: TxHistoryItem, tokenDict: Record<string, ChangedToken>): TokenChange[] {
  return item.tx?.status === 0 ? [] : transfersOf(item, tokenDict)
}

/** What came in, then what went out, whether the transaction succeeded or not. */
export function transfersOf(item: TxHistoryItem, tokenDict: Record<string, ChangedToken>): TokenChange[] {
  const changes = (type: TokenChange['type'], transfers: HistoryTransfer[]) =>
    transfers.map(({token_id, amount, price}) => {
      const token = findHistoryToken(tokenDict, token_id, item.chain)
      return {type, token_id, amount, price, token}
    })
  return [...changes('receive', item.receives), ...changes('send', item.sends)]
}
