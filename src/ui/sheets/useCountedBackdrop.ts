import type {BottomSheetBackdropProps} from '@gorhom/bottom-sheet'
import {atom, getDefaultStore} from 'jotai'
import {useEffect, useState} from 'react'
import {useAnimatedReaction} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'

/** How many sheets lie over the screens. */
export const openBackdropsAtom = atom(0)

const count = (change: number) => getDefaultStore().set(openBackdropsAtom, open => open + change)

/** Counts a backdrop for as long as it is seen, and says whether it is: a closed sheet may stay mounted. */
export function useCountedBackdrop({animatedIndex}: Pick<BottomSheetBackdropProps, 'animatedIndex'>) {
  const [isSeen, setIsSeen] = useState(false)
  useAnimatedReaction(
    () => animatedIndex.get() > -1,
    (isNow, wasBefore) => {
      if (isNow !== wasBefore) scheduleOnRN(setIsSeen, isNow)
    },
  )
  useEffect(() => {
    if (!isSeen) return
    count(1)
    return () => count(-1)
  }, [isSeen])
  return isSeen
}
