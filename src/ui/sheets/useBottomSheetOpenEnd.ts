import {useBottomSheetInternal} from '@gorhom/bottom-sheet'
import {useAnimatedReaction} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {useRefState} from '../hooks/useRefState'

/** Runs the callback once when the sheet around the component has finished opening. Outside a sheet it never runs. */
export function useBottomSheetOpenEnd(callback: () => void) {
  const sheet = useBottomSheetInternal(true)
  const {stateRef: hasRun, setRefState: setHasRun} = useRefState(false)

  function runOnce() {
    if (hasRun.current) return
    setHasRun(true, false)
    callback()
  }

  // The index rises from -1 to the first height while the sheet opens.
  useAnimatedReaction(
    () => (sheet?.animatedIndex.get() ?? -1) >= 0,
    isOpen => {
      if (isOpen) scheduleOnRN(runOnce)
    },
  )
}
