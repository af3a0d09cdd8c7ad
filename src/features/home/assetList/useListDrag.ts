import {Gesture} from 'react-native-gesture-handler'
import {type SharedValue, useSharedValue} from 'react-native-reanimated'

const DRAG_FROM = 8
/** A list that is let go moves on as far as it would in this time. */
const COAST_SECONDS = 0.2

type ScrollTo = (to: {offset: number; animated: boolean}) => void

/** What lies over a list and takes touches keeps them from it. This gesture hands the list a drag up or down. */
export function useListDrag(offset: SharedValue<number>, scrollTo: ScrollTo) {
  const start = useSharedValue(0)
  const move = (distance: number, animated: boolean) =>
    scrollTo({offset: Math.max(start.get() - distance, 0), animated})
  return Gesture.Pan()
    .runOnJS(true)
    .activeOffsetY([-DRAG_FROM, DRAG_FROM])
    .onStart(() => start.set(offset.get()))
    .onUpdate(({translationY}) => move(translationY, false))
    .onEnd(({translationY, velocityY}) => move(translationY + velocityY * COAST_SECONDS, true))
}
