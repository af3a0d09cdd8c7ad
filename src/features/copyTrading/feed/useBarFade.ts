import {useRef, useState} from 'react'

/** Smaller movements of the list change nothing. */
const LEAST_MOVE = 5

export type BarFade = ReturnType<typeof useBarFade>

/** The profit bar hides while the list is scrolled down, and comes back when it is scrolled up. */
export function useBarFade() {
  const [isShown, setShown] = useState(true)
  const lastOffset = useRef(0)
  return {
    isShown,
    show() {
      lastOffset.current = 0
      setShown(true)
    },
    follow(offset: number) {
      // The list is being pulled.
      if (offset < 0) return
      const move = offset - lastOffset.current
      if (Math.abs(move) > LEAST_MOVE) setShown(move < 0)
      lastOffset.current = offset
    },
  }
}
