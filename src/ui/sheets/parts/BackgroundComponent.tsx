import type {BottomSheetBackgroundProps} from '@gorhom/bottom-sheet'
import {LinearGradientContainer} from '../../components/LinearGradientContainer'

/** The background of 2024 sheets. */
export function BackgroundComponent({
  type = 'linear',
  animatedIndex: _,
  animatedPosition: __,
  ...props
}: BottomSheetBackgroundProps & {type?: string}) {
  return <LinearGradientContainer {...props} type={type} testID="sheet" inBottomSheet />
}
