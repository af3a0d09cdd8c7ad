import {useEffect, useEffectEvent} from 'react'
import {recovery} from './Recovery'

/** For a failed read that is no query: calls `readAgain` once the server answers again. */
export function useRecovery(hasFailed: boolean, readAgain: () => unknown) {
  const onAnswered = useEffectEvent(readAgain)
  useEffect(() => (hasFailed ? recovery.addWaiter({readAgain: () => onAnswered()}) : undefined), [hasFailed])
}
