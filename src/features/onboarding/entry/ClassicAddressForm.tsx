/*
 * Lays out a classic screen around one multi-line field: a band with a picture and headings on
 * top, then the field with the caller's children, and a footer. The form keeps no value of its
 * own; the text, its handlers and the error flag come from the calling screen. What the band shows
 * and how tall it is depend on the window and the keyboard.
 */
import type {ReactNode} from 'react'
import {ScrollView, TextInput, type TextInputProps, useWindowDimensions, View} from 'react-native'
import {RootScreenContainer} from '@/ui/classic/RootScreenContainer'
import {AboveKeyboard} from '@/ui/components/AboveKeyboard'
import {allowFontScaling, Text} from '@/ui/components/Text'
import {useKeyboardShown} from '@/ui/hooks/useKeyboardShown'
import {ScreenLayouts} from '@/ui/layout/layouts'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface ClassicAddressFormProps {
  picture: ReactNode
  title: string
  subTitle?: string
  /**
   * The props that a caller may set; the field's other settings are fixed here. The placeholder
   * doubles as the label for screen readers.
   */
  input: Pick<TextInputProps, 'placeholder' | 'value' | 'onChangeText' | 'onSubmitEditing'>
  /**
   * Turns the border red and does nothing more, so any wording about the error has to come in
   * through children or footer.
   */
  hasError: boolean
  /**
   * Rendered after the scroll view, so it stays in place while the page scrolls.
   */
  footer: ReactNode
  /** Stands below the field. */
  children: ReactNode
}

/** A classic screen that asks for an address, below a blue band. */
export function ClassicAddressForm(props: ClassicAddressFormProps) {
  const {picture, title, subTitle, input, hasError, footer, children} = props
  const {styles, colors} = useThemeStyles(getStyles)
  // With the header in it. On small phones, and above a keyboard, it leaves the room to the field.
  const bannerHeight = Math.min(320, useWindowDimensions().height * 0.4)
  // In a window 700 high the band comes to 280, and from 800 up it stays at 320; the header's
  // share is taken off before the rest becomes minHeight. While the keyboard shows, both the
  // picture and that minimum go, and the band shrinks to its texts and padding.
  const isLow = useKeyboardShown()
  return (
    <RootScreenContainer hideBottomBar style={styles.screen}>
      <AboveKeyboard style={styles.fill}>
        <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.page}>
          <View style={[styles.banner, !isLow && {minHeight: bannerHeight - ScreenLayouts.headerAreaHeight}]}>
            {!isLow && picture}
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            {subTitle ? <Text style={styles.subTitle}>{subTitle}</Text> : null}
          </View>
          <View style={styles.form}>
            <TextInput
              {...input}
              multiline
              blurOnSubmit
              allowFontScaling={allowFontScaling}
              autoCapitalize="none"
              autoCorrect={false}
              aria-label={input.placeholder}
              placeholderTextColor={colors['neutral-foot']}
              textAlignVertical="top"
              style={[styles.input, hasError && styles.failed]}
            />
            {children}
          </View>
        </ScrollView>
        {footer}
      </AboveKeyboard>
    </RootScreenContainer>
  )
}

/**
 * The screen and the band share one blue, so no edge shows between the band and the area above it.
 * In the field's style list failed comes after input, which lets its borderColor replace the
 * neutral one.
 */
const getStyles = createGetStyles(colors => ({
  screen: {backgroundColor: colors['blue-default']},
  fill: {flex: 1},
  page: {backgroundColor: colors['neutral-bg-2']},
  banner: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 20,
    paddingBottom: 20,
    backgroundColor: colors['blue-default'],
  },
  title: {fontSize: 24, lineHeight: 28, fontWeight: '700', color: colors['neutral-title-2']},
  subTitle: {fontSize: 15, lineHeight: 20, textAlign: 'center', color: colors['neutral-title-2']},
  form: {padding: 20},
  input: {
    height: 80,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['neutral-line'],
    outlineWidth: 0,
    outlineStyle: 'solid',
    fontSize: 15,
    color: colors['neutral-title-1'],
    backgroundColor: colors['neutral-card-1'],
  },
  failed: {borderColor: colors['red-default']},
}))
