/**
 * The boundary of the start: all that the first screen can do without is one file, which `later/` lists. It must stay
 * one, because the bundler moves whatever two such files share into the start.
 */
import {use, useEffect, useState} from 'react'
import {useNavigationReady} from '@/core/foundation/navigation/navigationReady'

export type LaterCode = typeof import('./later')

/** The first screen is on the glass by then. */
export const PRELOAD_AFTER_MS = 200

let loading: Promise<LaterCode> | undefined
let loaded: LaterCode | undefined

async function fetchCode() {
  loaded = await import('./later')
  return loaded
}

function loadLaterCode(): Promise<LaterCode> {
  loading ??= fetchCode()
  return loading
}

/** Code that could not be loaded is asked for again when it is needed next. */
export function retryFailedLoads() {
  if (!loaded) loading = undefined
}

/** For what must be shown now: the calling component is suspended until the code is there. */
export function useLaterCode(): LaterCode {
  return loaded ?? use(loadLaterCode())
}

/** Fetches the code behind the first screen, and gives nothing until it is there. */
export function usePrefetchedCode(): LaterCode | undefined {
  const {appNavigationReady} = useNavigationReady()
  const [outcome, setOutcome] = useState<{code: LaterCode} | {error: unknown}>()

  useEffect(() => {
    if (!appNavigationReady) return
    const prefetch = () =>
      loadLaterCode().then(
        code => setOutcome({code}),
        error => setOutcome({error}),
      )
    const timer = setTimeout(prefetch, PRELOAD_AFTER_MS)
    return () => clearTimeout(timer)
  }, [appNavigationReady])

  // Without the code the first screen leads nowhere: the error boundary offers to try again.
  if (outcome && 'error' in outcome) throw outcome.error
  return outcome?.code
}
