/*
 * Puts fields in a scroll view, with an optional footer below that rises with the keyboard.
 * Descendants receive `showEnd` through `ShowFormEnd` and call it to scroll to the end, for
 * instance when a payment starts. The scroll view's ref comes from `useFocusedFieldInView`, and
 * `showEnd` uses the same one.
 */
import {type ReactNode, useRef, useState} from 'react'
import {Keyboard, ScrollView, View} from 'react-native'
import {ShowFormEnd} from '../layout/ShowFormEnd'
import {useFocusedFieldInView} from '../layout/useFocusedFieldInView'
import {useSafeSizes} from '../layout/useSafeSizes'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'
import {AboveKeyboard} from './AboveKeyboard'
import {NormalScreenContainer2024} from './NormalScreenContainer2024'
import {SilentTouchableView} from './TouchableView'

export interface FormScreenProps {
  /** A press on empty space. */
  onPressAway?: () => void
  /** Stays above the keyboard. */
  footer?: ReactNode
  children: ReactNode
}

/** Below the footer. The keyboard covers most of it. */
const FOOT = 56

/** A 2024 screen with fields that scroll, and a footer. */
export function FormScreen({onPressAway = Keyboard.dismiss, footer, children}: FormScreenProps) {
  const {styles} = useTheme2024({getStyle})
  const {androidOnlyBottomOffset} = useSafeSizes()
  const focusedFieldInView = useFocusedFieldInView()
  const foot = FOOT + androidOnlyBottomOffset
  // `Date.now` is passed uncalled, so React runs it at the first drawing only and the time stays
  // fixed.
  const [openedAt] = useState(Date.now)
  // A ref, because noting a reason need not redraw the form.
  const shownReasons = useRef(new Set<string>())

  // Scrolls once for each reason, so later redraws do not pull the person away from a field. What
  // began before the form opened is ignored; without `since` it counts as new.
  function showEnd(reason: string, since = openedAt) {
    if (since < openedAt || shownReasons.current.has(reason)) return
    shownReasons.current.add(reason)
    focusedFieldInView.ref.current?.scrollToEnd()
  }

  // With a `foot` of 56 the offset is 12 - 56 = -44, so 44 of it go behind the keyboard and 12
  // remain as a gap.
  return (
    <NormalScreenContainer2024 type="bg1">
      <AboveKeyboard keyboardVerticalOffset={footer ? 12 - foot : 0} style={styles.screen}>
        <ScrollView {...focusedFieldInView} contentContainerStyle={styles.scrolled} keyboardShouldPersistTaps="handled">
          <SilentTouchableView style={styles.fill} viewStyle={styles.content} onPress={onPressAway}>
            <ShowFormEnd value={showEnd}>{children}</ShowFormEnd>
          </SilentTouchableView>
        </ScrollView>
        {footer ? <View style={[styles.footer, {paddingBottom: foot}]}>{footer}</View> : null}
      </AboveKeyboard>
    </NormalScreenContainer2024>
  )
}

const getStyle = createGetStyles2024(() => ({
  screen: {flex: 1},
  scrolled: {flexGrow: 1},
  fill: {flexGrow: 1},
  content: {flexGrow: 1, paddingHorizontal: 20, paddingTop: 12, paddingBottom: 24},
  footer: {gap: 16, paddingHorizontal: 20, paddingTop: 8},
}))
