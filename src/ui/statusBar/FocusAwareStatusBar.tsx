import {useIsFocused} from '@react-navigation/native'
import {StatusBar, type StatusBarProps} from 'expo-status-bar'

/** The system bars follow the screen that has the focus. */
export function FocusAwareStatusBar(props: StatusBarProps) {
  return useIsFocused() ? <StatusBar {...props} /> : null
}
