import {View} from 'react-native'
import {SpokenText} from '../components/SpokenText'
import {TextFieldBox, type TextFieldProps} from '../components/TextFieldBox'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'

interface FormInputProps extends TextFieldProps {
  errorText?: string
}

/** The text field of the classic design. */
export function FormInput({
  errorText,
  hasError = Boolean(errorText),
  fieldErrorContainerStyle,
  fieldErrorTextStyle,
  inputStyle,
  inputProps,
  ...field
}: FormInputProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.field}>
      <TextFieldBox
        {...field}
        hasError={hasError}
        boxStyle={styles.box}
        focusStyle={styles.focused}
        errorStyle={styles.failed}
        inputStyle={[styles.input, inputStyle]}
        inputProps={{placeholderTextColor: colors['neutral-foot'], ...inputProps}}
      />
      {errorText ? (
        <View style={[styles.error, fieldErrorContainerStyle]}>
          <SpokenText style={[styles.errorText, fieldErrorTextStyle]}>{errorText}</SpokenText>
        </View>
      ) : null}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  field: {width: '100%'},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    minHeight: 44,
    paddingRight: 0,
    overflow: 'hidden',
    borderWidth: 1,
    borderStyle: 'solid',
    borderRadius: 4,
    borderColor: colors['neutral-line'],
  },
  focused: {borderColor: colors['blue-default']},
  failed: {borderColor: colors['red-default']},
  input: {color: colors['neutral-title1'], fontFamily: 'SF Pro Rounded', fontWeight: '500'},
  error: {marginTop: 12},
  errorText: {fontSize: 14, fontWeight: '400', textAlign: 'center', color: colors['red-default']},
}))
