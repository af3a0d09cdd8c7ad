import {createContext, use, useEffect, useEffectEvent, useRef} from 'react'

/** On a phone a sheet holds its list at the top until it has opened. */
export const IsSheetOpening = createContext(false)

interface Scrollable {
  scrollToOffset(target: {offset: number; animated: boolean}): void
}

/**
 * Brings the end of a list into view, and again when `isWanted` turns true. Rows are drawn and measured a few at a
 * time, so it follows the growing list until the person drags it.
 */
export function useEndInView(isWanted: boolean) {
  const list = useRef<Scrollable | null>(null)
  const contentHeight = useRef(0)
  const isFollowing = useRef(false)

  function follow() {
    if (isFollowing.current) list.current?.scrollToOffset({offset: contentHeight.current, animated: true})
  }
  function setFollowing(isOn: boolean) {
    isFollowing.current = isOn
    follow()
  }
  const onWantedChange = useEffectEvent(setFollowing)
  const isDue = !use(IsSheetOpening) && isWanted
  useEffect(() => onWantedChange(isDue), [isDue])

  return {
    setFollowing,
    attach(scrollable: Scrollable | null) {
      list.current = scrollable
    },
    onContentSizeChange(_width: number, height: number) {
      contentHeight.current = height
      follow()
    },
  }
}
