import {skipToken, useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {useFollowBalances} from '@/core/portfolio/balances/renewBalances'
import {useOwnDecimals} from '@/core/portfolio/tokens/ownDecimals'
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
  /** Its contract has other decimals, so there is no record to rely on. That counts as an error too. */
  isMiscounted: boolean
  /** Nothing is to be confirmed before its contract had its say. */
  awaitsDecimals: boolean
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
  const {data, ...query} = useQuery({
    queryKey: ['tradeToken', address, serverId, id],
    queryFn: read ?? skipToken,
  })

  // A first answer may be from before a payment. What is known stays until the next round: somebody may be confirming it.
  useFollowBalances(address, {queryKey: ['tradeToken', address], predicate: ({state}) => state.data === undefined})
  useReadInRounds(refresh, () => read && query.refetch())

  const {isMiscounted, awaitsDecimals} = useOwnDecimals(serverId, id, data)
  const record = isMiscounted ? undefined : data
  const listed = choice && 'symbol' in choice ? choice : undefined
  // Rounds follow each other faster than a silent server is given up, and each would hide the failure again.
  const isError = isMiscounted || query.isError || (!record && query.errorUpdateCount > 0)
  return {token: data ?? listed, record, isLoading: query.isLoading, isError, isMiscounted, awaitsDecimals}
}

/** For a token that it does not know, the remote API may answer with nothing. No amount can be worked out of that. */
async function readRecord(address: string, serverId: string, id: string): Promise<TokenItem> {
  const record = await openapi.getToken(address, serverId, id)
  if (!Number.isInteger(record?.decimals)) throw new Error(`No record of the token ${id}`)
  return record
}
