import type {Ref} from 'react'
import {StyleSheet, TextInput, type TextInputProps} from 'react-native'
import {SheetTextInput} from '@/platform/sheetTextInput'
import {acceptNumericText, type Bounds, clampNumericText} from '../forms/numericText'
import {useThemeColors} from '../theme/useThemeColors'
import {allowFontScaling} from './Text'

type NumericInputProps = TextInputProps & Bounds

/** A field for an amount. It shows its owner's `value`, and reports only decimal numbers within the bounds. */
export function NumericInput({ref, style, ...props}: NumericInputProps & {ref?: Ref<TextInput>}) {
  const color = useThemeColors()['neutral-title-1']
  return (
    <TextInput keyboardType="number-pad" {...numericProps(props)} ref={ref} style={[styles.input, {color}, style]} />
  )
}

export function BottomSheetModalNumericInput({style, ...props}: NumericInputProps) {
  return <SheetTextInput {...numericProps(props)} keyboardType="number-pad" style={[styles.input, style]} />
}

function numericProps({value = '', min, max, onChangeText, ...props}: NumericInputProps): TextInputProps {
  return {
    allowFontScaling,
    ...props,
    value: clampNumericText(value, {min, max}),
    onChangeText(typed) {
      const text = acceptNumericText(typed, {min, max})
      if (text !== undefined) onChangeText?.(text)
    },
  }
}

const styles = StyleSheet.create({
  // Browsers draw their own ring at any width unless the style is set too.
  input: {outlineStyle: 'solid', outlineWidth: 0},
})
