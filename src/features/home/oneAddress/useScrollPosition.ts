import {useState} from 'react'
import {useAnimatedReaction, useAnimatedScrollHandler, useSharedValue} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {scrollIndicatorFloats} from '@/platform/scrollIndicator'

/** Above this the scroll indicator would run beside the curve. */
const INDICATOR_FROM = 89
/** Takes in the empty room below the last row. */
const END_WITHIN = 100

/** Follows a list on the animation thread. React hears only when the list crosses a mark. */
export function useScrollPosition(onReachTopStatusChange: (isAtTop: boolean) => void) {
  const offset = useSharedValue(0)
  const remaining = useSharedValue(Number.POSITIVE_INFINITY)
  const [isPastCurve, setIsPastCurve] = useState(false)
  const [isAtEnd, setIsAtEnd] = useState(false)

  const onScroll = useAnimatedScrollHandler(({contentOffset, contentSize, layoutMeasurement}) => {
    offset.set(contentOffset.y)
    remaining.set(contentSize.height - layoutMeasurement.height - contentOffset.y)
  })
  useAnimatedReaction(
    () => ({
      atTop: offset.get() <= 0,
      pastCurve: offset.get() >= INDICATOR_FROM,
      atEnd: remaining.get() <= END_WITHIN,
    }),
    (now, before) => {
      if (now.atTop !== before?.atTop) scheduleOnRN(onReachTopStatusChange, now.atTop)
      if (now.pastCurve !== before?.pastCurve) scheduleOnRN(setIsPastCurve, now.pastCurve)
      if (now.atEnd !== before?.atEnd) scheduleOnRN(setIsAtEnd, now.atEnd)
    },
  )
  return {offset, onScroll, isAtEnd, showsIndicator: scrollIndicatorFloats && isPastCurve}
}
