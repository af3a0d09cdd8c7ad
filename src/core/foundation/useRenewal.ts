import {useEffect, useEffectEvent, useRef} from 'react'
import {isFresh} from './isFresh'
import {useIsAppSeen} from './useIsAppSeen'

interface Renewal {
  /** The time starts anew with each. */
  subject: unknown
  maxAge: number
  /** Nothing is renewed meanwhile. What grows too old by then is renewed right after it. */
  isHeld: boolean
  renew: () => void
}

/**
 * Renews what a person is to confirm whenever it is too old. A phone's timers sleep with it, so it looks at the clock on
 * waking.
 */
export function useRenewal({subject, maxAge, isHeld, renew}: Renewal) {
  const startedAt = useRef(0)
  const isAppSeen = useIsAppSeen()
  const run = useEffectEvent(renew)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subject restarts the time
  useEffect(() => {
    startedAt.current = Date.now()
  }, [subject])

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subject restarts the time
  useEffect(() => {
    if (isHeld || !isAppSeen) return
    let timer: ReturnType<typeof setTimeout>
    function wait() {
      const age = Date.now() - startedAt.current
      timer = setTimeout(expire, isFresh(startedAt.current, maxAge) ? maxAge - age : 0)
    }
    function expire() {
      startedAt.current = Date.now()
      run()
      wait()
    }
    wait()
    return () => clearTimeout(timer)
  }, [subject, maxAge, isHeld, isAppSeen])
}
