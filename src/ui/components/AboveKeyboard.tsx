import {KeyboardAvoidingView, type KeyboardAvoidingViewProps} from 'react-native'

/** Keeps its content above the keyboard. The platform's view does nothing until it is told how. */
export function AboveKeyboard(props: KeyboardAvoidingViewProps) {
  return <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={-20} {...props} />
}
