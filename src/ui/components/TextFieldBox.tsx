import {type ReactNode, type Ref, useImperativeHandle, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {SheetTextInput} from '@/platform/sheetTextInput'
import {RcIconCloseCircleCC} from '../icons/commonIcons'
import {makeThemeIconFromCC} from '../icons/themeIcons'
import {allowFontScaling, MAX_SCALE_IN_BOX} from './Text'
import {TouchableView} from './TouchableView'

interface FieldIconContext {
  clearable: boolean
  iconStyle: {width: number; height: number}
  wrapperStyle: ViewStyle
  onPressClear: (event?: GestureResponderEvent) => void
  onPressCustom: (event: GestureResponderEvent) => void
}

/** What the text fields of both designs offer. Any other property goes to the box. */
export interface TextFieldProps extends Omit<ViewProps, 'children' | 'ref'> {
  ref?: Ref<TextInput>
  /** "BottomSheetTextInput" for a field inside a bottom sheet. */
  as?: string
  inputProps?: TextInputProps
  inputStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** Offers a button that empties the field. */
  clearable?: boolean
  clearIcon?: (context: FieldIconContext) => ReactNode
  /** Takes the place of the clear button. */
  customIcon?: ReactNode | ((context: FieldIconContext) => ReactNode)
  onPressCustom?: (event: GestureResponderEvent) => void
  hasError?: boolean
  disableFocusingStyle?: boolean
  fieldErrorContainerStyle?: StyleProp<ViewStyle>
  fieldErrorTextStyle?: StyleProp<TextStyle>
}

interface TextFieldBoxProps extends Omit<TextFieldProps, 'fieldErrorContainerStyle' | 'fieldErrorTextStyle'> {
  boxStyle: StyleProp<ViewStyle>
  focusStyle: ViewStyle
  errorStyle: ViewStyle
  /** Wins over everything that the caller says about the text input. */
  fixedInputStyle?: StyleProp<TextStyle>
  label?: ReactNode
}

/**
 * For passwords and seed phrases. Keyboards and browsers learn what they may correct and complete, and a first letter
 * that a keyboard makes a capital, unseen, gives another password.
 */
export const keptFromKeyboards = {
  autoCapitalize: 'none',
  autoComplete: 'off',
  autoCorrect: false,
  spellCheck: false,
} as const

/** The bordered box around a text input, which shows focus and error. It keeps no text: the caller owns the value. */
export function TextFieldBox({
  ref,
  as,
  inputProps = {},
  inputStyle,
  containerStyle,
  clearable = false,
  clearIcon,
  customIcon,
  onPressCustom,
  hasError = false,
  disableFocusingStyle = false,
  boxStyle,
  focusStyle,
  errorStyle,
  fixedInputStyle,
  label,
  style,
  ...boxProps
}: TextFieldBoxProps) {
  const [focused, setFocused] = useState(false)
  const Input = as === 'BottomSheetTextInput' ? SheetTextInput : TextInput
  const input = useRef<TextInput>(null)
  useImperativeHandle<TextInput | null, TextInput | null>(ref, () => input.current, [])
  const icons: FieldIconContext = {
    clearable,
    iconStyle: styles.icon,
    wrapperStyle: styles.iconWrapper,
    onPressClear(event) {
      if (!clearable) return
      event?.stopPropagation?.()
      input.current?.clear()
      inputProps.onChangeText?.('')
    },
    onPressCustom: event => onPressCustom?.(event),
  }

  return (
    <View
      {...boxProps}
      style={[
        boxStyle,
        hasError && errorStyle,
        focused && !hasError && !disableFocusingStyle && focusStyle,
        containerStyle,
        style,
      ]}
    >
      {label}
      <Input
        allowFontScaling={allowFontScaling}
        maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
        {...(inputProps.secureTextEntry && keptFromKeyboards)}
        {...inputProps}
        ref={(mounted: TextInput | null | undefined) => {
          input.current = mounted ?? null
        }}
        style={[styles.input, inputStyle, inputProps.style, fixedInputStyle]}
        onFocus={event => {
          setFocused(true)
          inputProps.onFocus?.(event)
        }}
        onBlur={event => {
          setFocused(false)
          inputProps.onBlur?.(event)
        }}
      />
      <RightEnd customIcon={customIcon} clearIcon={clearIcon} hasText={Boolean(inputProps.value)} icons={icons} />
    </View>
  )
}

interface RightEndProps extends Pick<TextFieldProps, 'customIcon' | 'clearIcon'> {
  hasText: boolean
  icons: FieldIconContext
}

function RightEnd({customIcon, clearIcon, hasText, icons}: RightEndProps) {
  if (customIcon) return typeof customIcon === 'function' ? customIcon(icons) : customIcon
  if (!icons.clearable || !hasText) return null
  return clearIcon ? clearIcon(icons) : <ClearButton {...icons} />
}

const ClearIcon = makeThemeIconFromCC(RcIconCloseCircleCC, 'neutral-foot')

function ClearButton({iconStyle, wrapperStyle, onPressClear}: FieldIconContext) {
  const {t} = useTranslation()
  return (
    <TouchableView
      aria-label={t('page.settingModal.clearAppCache.button.clear')}
      hitSlop={4}
      style={wrapperStyle}
      onPress={onPressClear}
    >
      <ClearIcon {...iconStyle} />
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  input: {
    fontSize: 15,
    paddingHorizontal: 12,
    width: '100%',
    height: '100%',
    flexShrink: 1,
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  icon: {width: 18, height: 18},
  iconWrapper: {
    width: 40,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'transparent',
    flexShrink: 0,
  },
})
