/**
 * What the contract of a token says of its decimals. If the remote API has two too many in its table, all of its answers
 * agree, and five tokens are paid as five hundred.
 */

import {skipToken, useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {requestChain} from '@/core/container'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {openCache} from '@/core/foundation/storage/makeAppStorage'

type Counted = Pick<TokenItem, 'decimals'>

/** The call of `decimals()`. */
const QUESTION = '0x313ce567'
/** The answer fits into one byte, and is written as a whole word. */
const ANSWER = /^0x0{62}[\da-f]{2}$/i

/** Where contract and record have agreed. That one is never asked again. */
const file = openCache({id: MMKV_FILE_NAMES.DECIMALS})
const entryOf = (chain: ChainServerId, id: string) => `${chain}/${id.toLowerCase()}`

/** For a form that reads the record of a token. The contract is asked at the same time. */
export function useOwnDecimals(chain: ChainServerId | undefined, id: string | undefined, record: Counted | undefined) {
  const {data: own, isFetched} = useQuery({
    queryKey: ['ownDecimals', chain, id?.toLowerCase()],
    queryFn: chain && id ? () => readOwnDecimals(chain, id) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })
  const confirmed = record?.decimals === own ? own : undefined
  useEffect(() => {
    if (chain && id && confirmed !== undefined) file.set(entryOf(chain, id), confirmed)
  }, [chain, id, confirmed])
  return {
    /** The contract has other decimals than the record. */
    isMiscounted: record !== undefined && typeof own === 'number' && own !== record.decimals,
    /** One that has failed once to tell, within seconds, stops nobody. */
    awaitsDecimals: !isFetched,
  }
}

/** For an amount that is typed elsewhere than in a form for payments. The record may still be on its way. */
export async function requireOwnDecimals<Token extends Counted>(
  chain: ChainServerId,
  id: string,
  record: Token | Promise<Token>,
): Promise<Token> {
  const [token, own] = await Promise.all([record, readOwnDecimals(chain, id).catch(() => null)])
  if (own === null) return token
  if (own !== token.decimals) throw new Error('background.error.wrongDecimals')
  file.set(entryOf(chain, id), own)
  return token
}

/** Nothing for a coin, and for a contract that does not tell. */
async function readOwnDecimals(chainServerId: ChainServerId, id: string): Promise<number | null> {
  const chain = findChainByServerID(chainServerId)
  if (!chain || chain.isTestnet || id === chain.nativeTokenAddress) return null
  const known = file.getNumber(entryOf(chainServerId, id))
  if (known !== undefined) return known
  const call = {method: 'eth_call', params: [{to: id, data: QUESTION}, 'latest'], asksNodes: 'atOnce'} as const
  const answer = await recovery.watch(`${chainServerId} decimals`, () => requestChain(chain, call))
  return typeof answer === 'string' && ANSWER.test(answer) ? Number(answer) : null
}
