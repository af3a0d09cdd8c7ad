import {useEffect, useState} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {devLog} from '@/core/foundation/reports/devLog'

/** In US dollars. An address that is missing has never been read. */
type Balances = Partial<Record<string, number>>

const PERIOD_MS = 10_000

/** Follows the totals while the caller is on the screen: the last known ones at once, then fresh ones. */
export function useBalances(addresses: readonly string[]): {balances: Balances; isOutdated: boolean} {
  const [balances, setBalances] = useState<Balances>({})
  const [isOutdated, setIsOutdated] = useState(false)
  const key = addresses.join()

  useEffect(() => {
    let isCurrent = true
    let timer: ReturnType<typeof setTimeout> | undefined
    const list = key ? key.split(',') : []
    const show = (address: string, total: number) => {
      if (isCurrent) setBalances(known => ({...known, [address]: total}))
    }

    const showKnown = async (address: string) => {
      const known = await apiBalance.getAddressCacheBalance(address)
      if (known) show(address, known.total_usd_value)
    }
    const showFresh = async (address: string) =>
      show(address, (await apiBalance.getAddressBalance(address, {force: true})).total_usd_value)

    const refresh = async () => {
      const results = await Promise.allSettled(list.map(showFresh))
      if (!isCurrent) return
      const failed = results.filter(result => result.status === 'rejected')
      for (const {reason} of failed) devLog('balance not read', reason)
      setIsOutdated(failed.length > 0)
      timer = setTimeout(refresh, PERIOD_MS)
    }

    Promise.all(list.map(showKnown)).then(refresh, refresh)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [key])

  return {balances, isOutdated}
}
