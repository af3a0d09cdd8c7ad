import type {FlashListRef} from '@shopify/flash-list'
import {useRef} from 'react'

/**
 * Properties for a `RowList` whose rows lead to other screens. In a browser a covered screen has no size, and its list
 * would be back at the top when it is seen again.
 */
export function useKeptPlace<Item>() {
  const ref = useRef<FlashListRef<Item>>(null)
  const place = useRef<number>(undefined)

  function onCommitLayoutEffect() {
    const list = ref.current
    if (!list) return
    if (!list.getWindowSize().height) {
      // From the first row on: without a size the list does not know what stands above that.
      if (place.current === undefined) {
        place.current = list.getAbsoluteLastScrollOffset() - list.getFirstItemOffset()
      }
    } else if (place.current !== undefined) {
      list.scrollToOffset({offset: place.current, skipFirstItemOffset: false, animated: false})
      place.current = undefined
    }
  }
  return {ref, onCommitLayoutEffect}
}
