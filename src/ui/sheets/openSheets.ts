import type {BottomSheetBackdropProps} from '@gorhom/bottom-sheet'
import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {createContext, use, useEffect, useState} from 'react'
import {useAnimatedReaction} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'

/** The id of the sheet around. */
export const SheetIdContext = createContext('')

/** The sheets that lie over the screens, the topmost last. */
export const openSheetsAtom = atom<readonly string[]>([])

/** Whether another sheet lies over this one, which is by default the sheet around. */
export function useIsUnderSheet(ownId?: string): boolean {
  const idAround = use(SheetIdContext)
  const id = ownId ?? idAround
  const open = useAtomValue(openSheetsAtom)
  return open.includes(id) && open.at(-1) !== id
}

/** Lists the sheet of a backdrop for as long as that is seen, and says whether it is: a closed sheet may stay mounted. */
export function useSeenBackdrop({animatedIndex}: Pick<BottomSheetBackdropProps, 'animatedIndex'>) {
  const id = use(SheetIdContext)
  const [isSeen, setIsSeen] = useState(false)
  useAnimatedReaction(
    () => animatedIndex.get() > -1,
    (isNow, wasBefore) => {
      if (isNow !== wasBefore) scheduleOnRN(setIsSeen, isNow)
    },
  )
  useEffect(() => {
    if (!isSeen) return
    const store = getDefaultStore()
    store.set(openSheetsAtom, open => [...open, id])
    return () => store.set(openSheetsAtom, open => open.filter(other => other !== id))
  }, [isSeen, id])
  return isSeen
}
