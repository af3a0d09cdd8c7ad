import type {ComponentType, PropsWithChildren} from 'react'
import {type StyleProp, View, type ViewProps, type ViewStyle} from 'react-native'
import {BottomSheetHandlableView} from './BottomSheetHandlableView'

interface InSheetModal {
  __IN_SHEET_MODAL__?: boolean
}

interface HandlableProps extends InSheetModal {
  style?: StyleProp<ViewStyle>
  /** Outside a sheet. */
  Component?: ComponentType<ViewProps>
}

/** For views that are screens and contents of sheets: inside a sheet it drags the sheet. */
export function Handlable({
  __IN_SHEET_MODAL__: isInSheet = false,
  Component = View,
  ...props
}: PropsWithChildren<HandlableProps>) {
  const Container = isInSheet ? BottomSheetHandlableView : Component
  return <Container {...props} />
}

Handlable.Fragment = function HandlableFragment({
  __IN_SHEET_MODAL__: isInSheet = false,
  children,
}: PropsWithChildren<InSheetModal>) {
  return isInSheet ? <BottomSheetHandlableView>{children}</BottomSheetHandlableView> : children
}
