import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

/** Runs the action each time the screen comes to the front, and while it is there, each time `subject` changes. */
export function useWhileFocused(action: () => unknown, subject?: unknown) {
  const isFocused = useIsFocused()
  const run = useEffectEvent((_subject: unknown) => void action())
  useEffect(() => {
    if (isFocused) run(subject)
  }, [isFocused, subject])
}
