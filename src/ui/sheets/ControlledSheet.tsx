import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {AppBottomSheetModal} from './AppBottomSheetModal'
import {AppBottomSheetModalTitle} from './AppBottomSheetModalTitle'
import {AutoLockView} from './AutoLockView'
import {useControlledSheet} from './useControlledSheet'

const HANDLE_HEIGHT = 20
const BOTTOM_ROOM = 20

interface ControlledSheetProps {
  visible: boolean
  /** Called once the sheet is gone, whichever way. The caller must then turn `visible` off. */
  onClose: () => void
  /** Comes before `onClose`, when a press beside the sheet closes it. */
  onBackdropPress?: () => void
  title?: string
  /** Of the whole sheet above the system's bar. More content makes it higher. */
  minHeight?: number
  backgroundColor?: string
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A classic sheet that is open while `visible`. It fits its content, and scrolls when the screen is too low for it. */
export function ControlledSheet(props: ControlledSheetProps) {
  const {visible, onClose, title, minHeight = HANDLE_HEIGHT, backgroundColor, contentStyle, children} = props
  const sheet = useControlledSheet(visible)
  const {top, bottom} = useSafeAreaInsets()
  const background = backgroundColor ? {backgroundColor} : undefined

  return (
    <AppBottomSheetModal
      ref={sheet}
      enableDynamicSizing
      topInset={top}
      keyboardBlurBehavior="restore"
      onDismiss={onClose}
      backdropProps={{onPress: props.onBackdropPress}}
      backgroundStyle={background}
      handleStyle={background}
    >
      <BottomSheetScrollView keyboardShouldPersistTaps="handled">
        <AutoLockView
          style={[{minHeight: minHeight - HANDLE_HEIGHT + bottom, paddingBottom: BOTTOM_ROOM + bottom}, contentStyle]}
        >
          {title ? <AppBottomSheetModalTitle title={title} /> : null}
          {children}
        </AutoLockView>
      </BottomSheetScrollView>
    </AppBottomSheetModal>
  )
}
