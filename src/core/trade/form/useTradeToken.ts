import {skipToken, useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {readUnchanged} from '@/core/portfolio/balances/renewBalances'
import {type TradeRefresh, useReadInRounds} from './useTradeRefresh'

/** A token from a list, or only the id that a route has named. */
export type TokenChoice = TokenItem | {id: string}

/** One side of a swap or bridge. */
export interface TradeToken {
  /** What the form shows. Of a bare id there is nothing to show until its record has come. */
  token: TokenItem | undefined
  /** As the remote API has it for this account. Only with this are balance and decimals known, so only this is quoted. */
  record: TokenItem | undefined
  isLoading: boolean
  /** The last read has failed. An earlier record stays. */
  isError: boolean
}

/** Reads the account's record of the chosen token, and again in every round. */
export function useTradeToken(
  address: string | undefined,
  chain: Chain | undefined,
  choice: TokenChoice | undefined,
  refresh: Pick<TradeRefresh, 'round'>,
): TradeToken {
  const serverId = chain?.serverId
  const id = choice?.id
  const read = address && serverId && id ? () => readRecord(address, serverId, id) : undefined
  const {data: record, ...query} = useQuery({
    queryKey: ['tradeToken', address, serverId, id],
    queryFn: read ?? skipToken,
  })

  useReadInRounds(refresh, () => read && query.refetch())

  const listed = choice && 'symbol' in choice ? choice : undefined
  // Rounds follow each other faster than a silent server is given up, and each would hide the failure again.
  const isError = query.isError || (!record && query.errorUpdateCount > 0)
  return {token: record ?? listed, record, isLoading: query.isLoading, isError}
}

/** For a token that it does not know, the remote API may answer with nothing. No amount can be worked out of that. */
async function readRecord(address: string, serverId: string, id: string): Promise<TokenItem> {
  const record = await readUnchanged(address, () => openapi.getToken(address, serverId, id))
  if (!Number.isInteger(record?.decimals)) throw new Error(`No record of the token ${id}`)
  return record
}
