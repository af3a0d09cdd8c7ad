import {useRef} from 'react'
import {Keyboard, type LayoutChangeEvent, type ScrollView, TextInput} from 'react-native'

const ROOM_BELOW = 16
/** Less than a keyboard takes, and more than a footer that appears. */
const KEYBOARD_HEIGHT = 150

/** For a scroll view that the keyboard makes lower: the field in use scrolls back into view. Browsers do so themselves. */
export function useFocusedFieldInView() {
  const ref = useRef<ScrollView>(null)
  const visibleHeight = useRef(0)

  function showFocusedField() {
    const field = TextInput.State.currentlyFocusedInput?.()
    const frame = field && ref.current?.getNativeScrollRef()
    if (!frame) return
    // The place in the whole content, however far it is scrolled.
    field.measureLayout(frame, (_left, top, _width, height) => {
      ref.current?.scrollTo({y: Math.max(0, top + height + ROOM_BELOW - visibleHeight.current)})
    })
  }

  return {
    ref,
    onLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
      const lost = visibleHeight.current - layout.height
      visibleHeight.current = layout.height
      if (lost > KEYBOARD_HEIGHT) showFocusedField()
    },
    /** From one field to the next the keyboard stays. */
    onFocus() {
      if (Keyboard.isVisible()) showFocusedField()
    },
  }
}
