import {skipToken, useQuery} from '@tanstack/react-query'
import {useEffect, useEffectEvent, useState} from 'react'

/** The remote API needs a moment to list a trade that was just pushed. */
const LISTING_DELAY_MS = 1000

/** Looks at the newest trades of an address for as long as its form is open. */
export function useTradePoll<Found>(
  name: string,
  address: string | undefined,
  look: (address: string) => Promise<Found>,
  intervalMs: number,
) {
  const {data, refetch} = useQuery<Found>({
    queryKey: [name, address],
    queryFn: address ? () => look(address) : skipToken,
    refetchInterval: intervalMs,
  })
  const [asked, setAsked] = useState(0)
  const lookNow = useEffectEvent(() => address && void refetch())
  useEffect(() => {
    if (!asked) return
    const timer = setTimeout(() => lookNow(), LISTING_DELAY_MS)
    return () => clearTimeout(timer)
  }, [asked])
  return {data, pollSoon: () => setAsked(count => count + 1)}
}
