import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, type TextStyle, View} from 'react-native'
import {RcIconEyeCC, RcIconEyeCloseCC} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {SpokenText} from './SpokenText'
import {MAX_SCALE_IN_BOX, Text} from './Text'
import {keptFromKeyboards, TextFieldBox, type TextFieldProps} from './TextFieldBox'
import {TouchableView} from './TouchableView'

export interface NextInputProps extends TextFieldProps {
  /** A label inside the box. */
  fieldName?: string
  fieldNameStyle?: StyleProp<TextStyle>
  /** A line below the box: a standing hint, or what is wrong. */
  tipText?: string
  tipIcon?: ReactNode
}

/** The text field of the 2024 design. */
export function NextInput({
  fieldName,
  fieldNameStyle,
  tipText,
  tipIcon,
  fieldErrorContainerStyle,
  fieldErrorTextStyle,
  inputProps,
  inputStyle,
  containerStyle,
  ...field
}: NextInputProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const Tip = field.hasError ? SpokenText : Text
  return (
    // One element, so that the space between a form's fields does not part a field from its hint.
    <View style={styles.field}>
      <TextFieldBox
        {...field}
        boxStyle={styles.box}
        focusStyle={styles.focused}
        errorStyle={styles.failed}
        containerStyle={[containerStyle, fieldName ? styles.relative : null]}
        inputStyle={[styles.input, inputStyle]}
        fixedInputStyle={fieldName ? styles.belowLabel : null}
        inputProps={{'aria-label': fieldName, placeholderTextColor: colors2024['neutral-info'], ...inputProps}}
        label={
          fieldName ? (
            <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={[styles.label, fieldNameStyle]}>
              {fieldName}
            </Text>
          ) : null
        }
      />
      {tipText ? (
        <View style={[styles.tip, fieldErrorContainerStyle]}>
          <Tip style={[styles.tipText, field.hasError && styles.tipOfError, fieldErrorTextStyle]}>{tipText}</Tip>
          {tipIcon}
        </View>
      ) : null}
    </View>
  )
}

interface PasswordInputProps extends NextInputProps {
  initialPasswordVisible?: boolean
  /** Colour of the eye. */
  iconColor?: string
}

NextInput.Password = function PasswordInput({
  initialPasswordVisible = false,
  iconColor,
  inputProps,
  containerStyle,
  ...field
}: PasswordInputProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [isVisible, setIsVisible] = useState(initialPasswordVisible)
  const Eye = isVisible ? RcIconEyeCC : RcIconEyeCloseCC
  return (
    <NextInput
      customIcon={({iconStyle, wrapperStyle}) => (
        <TouchableView
          role="switch"
          aria-checked={isVisible}
          aria-label={t('global.showPassword')}
          hitSlop={4}
          style={wrapperStyle}
          onPress={() => setIsVisible(!isVisible)}
        >
          <Eye {...iconStyle} color={iconColor ?? colors2024['neutral-title-1']} />
        </TouchableView>
      )}
      {...field}
      containerStyle={[styles.password, containerStyle]}
      inputProps={{
        ...keptFromKeyboards,
        ...inputProps,
        // With an icon of the caller there is no eye, and the text stays hidden.
        secureTextEntry: field.customIcon ? true : !isVisible,
      }}
    />
  )
}

NextInput.TextArea = function TextArea({inputProps, containerStyle, customIcon, ...field}: NextInputProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <NextInput
      {...field}
      fieldName=""
      containerStyle={[styles.textArea, containerStyle]}
      customIcon={
        typeof customIcon === 'function'
          ? context => customIcon({...context, wrapperStyle: styles.textAreaIcon})
          : customIcon
      }
      inputProps={{
        placeholderTextColor: '#9B9B9B',
        ...keptFromKeyboards,
        ...inputProps,
        multiline: true,
        textAlignVertical: 'top',
        style: styles.textAreaInput,
      }}
    />
  )
}

const getStyle = createGetStyles2024(({classicalColors, colors2024}) => ({
  field: {width: '100%'},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    height: 56,
    paddingRight: 0,
    overflow: 'hidden',
    borderWidth: 1,
    borderStyle: 'solid',
    borderRadius: 12,
    borderColor: classicalColors['neutral-line'],
  },
  focused: {borderColor: classicalColors['blue-default']},
  failed: {borderColor: colors2024['red-default']},
  relative: {position: 'relative'},
  label: {...roundedFont(12), position: 'absolute', left: 12, top: 8, color: colors2024['neutral-foot']},
  input: {color: classicalColors['neutral-title1'], fontFamily: 'SF Pro Rounded', fontWeight: '500'},
  belowLabel: {paddingTop: 16, paddingBottom: 0},
  tip: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4, paddingLeft: 16},
  tipText: {
    flexShrink: 1,
    ...roundedFont(14),
    textAlign: 'left',
    // As the label: nobody can read "neutral-info" on white.
    color: colors2024['neutral-foot'],
  },
  tipOfError: {color: colors2024['red-default']},
  password: {height: 56, borderRadius: 12, backgroundColor: colors2024['neutral-bg-2']},
  textArea: {height: 176, borderRadius: 12, backgroundColor: colors2024['neutral-bg-2']},
  textAreaInput: {backgroundColor: 'transparent', paddingVertical: 16},
  textAreaIcon: {position: 'absolute', right: 14, bottom: 14, width: 'auto', height: 'auto'},
}))
