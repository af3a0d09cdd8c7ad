import type {ReactNode} from 'react'
import {type StyleProp, type TextInputProps, type TextStyle, View, type ViewStyle} from 'react-native'
import {SheetTextInput} from '@/platform/sheetTextInput'
import {allowFontScaling, MAX_SCALE_IN_BOX} from '../components/Text'
import {useSwitch} from '../hooks/useSwitch'
import {createGetStyles} from '../theme/createGetStyles'
import {roundedFont} from '../theme/fontFaces'
import {useThemeStyles} from '../theme/useThemeStyles'

interface BottomSheetInputProps extends TextInputProps {
  customStyle?: StyleProp<TextStyle>
  addonBefore?: ReactNode
  addonAfter?: ReactNode
  addonWrapperStyle?: StyleProp<ViewStyle>
}

/** A text field that keeps its sheet above the keyboard. */
export function BottomSheetInput(props: BottomSheetInputProps) {
  const {customStyle, addonBefore, addonAfter, addonWrapperStyle, style, onFocus, onBlur, ...input} = props
  const {styles, colors} = useThemeStyles(getStyles)
  const focus = useSwitch()
  return (
    <View style={[styles.box, focus.on && styles.focused, addonWrapperStyle]}>
      {addonBefore}
      <SheetTextInput
        allowFontScaling={allowFontScaling}
        maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
        placeholderTextColor={colors['neutral-foot']}
        {...input}
        style={[styles.input, addonAfter ? styles.beforeAddon : null, style, customStyle]}
        onFocus={event => {
          focus.turnOn()
          onFocus?.(event)
        }}
        onBlur={event => {
          focus.turnOff()
          onBlur?.(event)
        }}
      />
      {addonAfter}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    height: 48,
    paddingHorizontal: 15,
    borderWidth: 0.5,
    borderRadius: 6,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-card-2'],
  },
  focused: {borderColor: colors['blue-default']},
  input: {
    ...roundedFont(14, '400', 18),
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    outlineWidth: 0,
    outlineStyle: 'solid',
    color: colors['neutral-title-1'],
  },
  beforeAddon: {marginRight: 10},
}))
