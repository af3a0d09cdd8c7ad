import {useEffect, useEffectEvent} from 'react'
import {useIsInFront} from './useIsInFront'

/**
 * Runs the action each time the screen comes to the front, also from a phone that was put away, and while it is there,
 * each time `subject` changes.
 */
export function useWhileInFront(action: () => unknown, subject?: unknown) {
  const isInFront = useIsInFront()
  const run = useEffectEvent((_subject: unknown) => void action())
  useEffect(() => {
    if (isInFront) run(subject)
  }, [isInFront, subject])
}
