import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SilentTouchableView, TouchableView} from './TouchableView'

interface CheckSentenceProps {
  checked: boolean
  onToggle: () => void
  /** The drawn box. */
  mark: ReactNode
  /** The sentence as plain text, for screen readers. */
  label: string
  style?: StyleProp<ViewStyle>
  /** The sentence, as one `Text`. */
  children: ReactNode
}

/**
 * A checkbox with a sentence that holds links. The sentence stands beside the checkbox, because screen readers reach
 * nothing inside one. A press anywhere but on a link ticks it.
 */
export function CheckSentence({checked, onToggle, mark, label, style, children}: CheckSentenceProps) {
  return (
    <SilentTouchableView viewStyle={[styles.row, style]} onPress={onToggle}>
      <TouchableView role="checkbox" aria-checked={checked} aria-label={label} hitSlop={14} onPress={onToggle}>
        {mark}
      </TouchableView>
      <View style={styles.text}>{children}</View>
    </SilentTouchableView>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  text: {flexShrink: 1},
})
