import {useEffect, useRef, useState} from 'react'
import {osName} from '@/platform/os'

const SETTLE_MS = 100

/** On Android the finger that stops a moving list would also open a row's menu. `scrollEvents` go to the list. */
export function useScrollGuard() {
  const [isScrolling, setIsScrolling] = useState(false)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(settling.current), [])

  function begin() {
    clearTimeout(settling.current)
    setIsScrolling(osName() === 'android')
  }
  function end() {
    clearTimeout(settling.current)
    settling.current = setTimeout(() => setIsScrolling(false), SETTLE_MS)
  }
  return {
    isScrolling,
    scrollEvents: {
      onScrollBeginDrag: begin,
      onMomentumScrollBegin: begin,
      onScrollEndDrag: end,
      onMomentumScrollEnd: end,
    },
  }
}
