import {skipToken, useQuery} from '@tanstack/react-query'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {sleep} from '@/core/foundation/sleep'
import {gasMarketV2} from '@/core/provider/apiProvider'

const QUIET_MS = 500

interface Question {
  chain: Chain
  tx: ApiTx
  account: KeyringAccount
  /** Wei. */
  price: number | undefined
}

/** The gas market's level for a price that is being typed: it tells the wait. A person's own networks have no market. */
export function useCustomGasEstimate({chain, tx, account, price}: Question) {
  async function ask({signal}: {signal: AbortSignal}) {
    await sleep(QUIET_MS, signal)
    if (signal.aborted) return null
    const gasList = await gasMarketV2({chain, tx, customGas: price}, account)
    return gasList.find(({level}) => level === 'custom') ?? null
  }
  const {data, isFetching} = useQuery({
    queryKey: ['customGasEstimate', account.address, chain.id, tx, price],
    queryFn: price && !chain.isTestnet ? ask : skipToken,
  })
  return {estimate: data ?? undefined, isLoading: isFetching}
}
