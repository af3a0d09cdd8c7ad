/*
 * Wraps the shared text area and puts a scan button into its icon slot. Props pass through to
 * `NextInput.TextArea`, with defaults for label, colour and return key placed underneath the
 * caller's `inputProps`. Pressing the button only navigates to the scanner.
 */
import {useTranslation} from 'react-i18next'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {NextInput, type NextInputProps} from '../components/NextInput'
import {TouchableView} from '../components/TouchableView'
import {RcIconScannerCC} from '../icons/addressIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'

/** The large field of the 2024 design for what can also be scanned. Its owner takes the scanned text. */
export function ScanTextArea({inputProps, containerStyle, ...field}: NextInputProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The order of the spreads matters: the caller's `inputProps` come last and win over the
  // defaults, even with a key set to undefined. `readOnly` among them also disables and fades the
  // scan button.
  return (
    <NextInput.TextArea
      {...field}
      containerStyle={[!field.hasError && styles.borderless, containerStyle]}
      inputProps={{
        'aria-label': inputProps?.placeholder,
        placeholderTextColor: colors2024['neutral-foot'],
        returnKeyType: 'done',
        blurOnSubmit: true,
        ...inputProps,
      }}
      customIcon={({wrapperStyle}) => (
        <TouchableView
          aria-label={t('page.scan.title')}
          disabled={inputProps?.readOnly}
          hitSlop={10}
          style={[wrapperStyle, inputProps?.readOnly && styles.faint]}
          onPress={() => navigate(RootNames.Scanner)}
        >
          <RcIconScannerCC color={colors2024['neutral-title-1']} />
        </TouchableView>
      )}
    />
  )
}

/**
 * The border is made transparent, not removed, so the field does not change size when an error
 * brings its colour back.
 */
const getStyle = createGetStyles2024(() => ({borderless: {borderColor: 'transparent'}, faint: {opacity: 0.4}}))
