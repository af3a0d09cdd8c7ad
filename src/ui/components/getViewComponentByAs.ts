import type {ComponentType} from 'react'
import {type KeyboardAvoidingViewProps, View} from 'react-native'
import {AboveKeyboard} from './AboveKeyboard'

/** The container for a kind name. "KeyboardAvoidingView" keeps its content above the keyboard. */
export function getViewComponentByAs(as?: string): ComponentType<KeyboardAvoidingViewProps> {
  return as === 'KeyboardAvoidingView' ? AboveKeyboard : View
}
