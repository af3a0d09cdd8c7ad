/*
 * Forwards each phase of a pan on this view to the handlers of the sheet's own handle. It must be
 * rendered inside a sheet, whose context supplies them.
 */
import {useBottomSheetGestureHandlers} from '@gorhom/bottom-sheet'
import {View, type ViewProps} from 'react-native'
import {Gesture, GestureDetector} from 'react-native-gesture-handler'

/** Drags the sheet around it, as the sheet's handle does. */
export function BottomSheetHandlableView(props: ViewProps) {
  const {handlePanGestureHandler: drag} = useBottomSheetGestureHandlers()
  // The drag goes on when the finger leaves the view, and its callbacks stay on the UI thread.
  const pan = Gesture.Pan()
    .enabled(true)
    .shouldCancelWhenOutside(false)
    .runOnJS(false)
    .onStart(drag.handleOnStart)
    .onChange(drag.handleOnChange)
    .onEnd(drag.handleOnEnd)
    .onFinalize(drag.handleOnFinalize)
  return (
    <GestureDetector gesture={pan}>
      <View {...props} />
    </GestureDetector>
  )
}
