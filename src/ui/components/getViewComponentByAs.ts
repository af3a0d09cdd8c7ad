import type {ComponentType} from 'react'
import {KeyboardAvoidingView, type KeyboardAvoidingViewProps, View} from 'react-native'

/** The container for a kind name. "KeyboardAvoidingView" keeps its content above the keyboard. */
export function getViewComponentByAs(as?: string): ComponentType<KeyboardAvoidingViewProps> {
  return as === 'KeyboardAvoidingView' ? KeyboardAvoidingView : View
}
