import {useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import {sleep} from '@/core/foundation/sleep'

const QUIET_MS = 300

/** The name of a dapp that fits the text in the address bar. It is only a hint, so a failure shows as none. */
export function useDappSuggestion(q: string): string | undefined {
  const {data} = useQuery({
    queryKey: ['dappSuggestion', q],
    async queryFn({signal}) {
      // The next keystroke aborts the wait.
      await sleep(QUIET_MS, signal)
      if (signal.aborted) return null
      const {dapps} = await openapi.searchDapp({q, match_id: true, start: 0, limit: 10})
      return dapps.find(({name}) => name)?.name ?? null
    },
    enabled: q !== '',
  })
  return data ?? undefined
}
