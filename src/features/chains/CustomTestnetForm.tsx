/*
 * Draws the inputs of a custom network from a table, one labelled row per entry. Values, errors
 * and change handling all belong to the form model passed in, so the component itself keeps
 * nothing. The flags only decide which rows are read-only.
 */
import {useTranslation} from 'react-i18next'
import {type TextInputProps, View} from 'react-native'
import type {TextKey} from '@/i18n'
import {FormInput} from '@/ui/classic/FormInput'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {NetworkValues} from './networks/networkValues'
import type {CustomTestnetFormModel} from './useCustomTestnetForm'

/**
 * The rows appear in this order, and each field name is also the key for the value, the error and
 * the test id. The keyboard props are spread after the shared defaults, so the name's 'words'
 * replaces the default 'none' for capitals, while the other rows keep it.
 */
const FIELDS: readonly {field: keyof NetworkValues; label: TextKey; keyboard: TextInputProps}[] = [
  {field: 'id', label: 'page.customTestnet.CustomTestnetForm.id', keyboard: {inputMode: 'numeric'}},
  {field: 'name', label: 'page.customTestnet.CustomTestnetForm.name', keyboard: {autoCapitalize: 'words'}},
  {field: 'rpcUrl', label: 'page.customTestnet.CustomTestnetForm.rpcUrl', keyboard: {inputMode: 'url'}},
  {field: 'nativeTokenSymbol', label: 'page.customTestnet.CustomTestnetForm.nativeTokenSymbol', keyboard: {}},
  {field: 'scanLink', label: 'page.customTestnet.CustomTestnetForm.blockExplorerUrl', keyboard: {inputMode: 'url'}},
]

interface CustomTestnetFormProps {
  form: CustomTestnetFormModel
  /** The chain id of a stored network cannot change. */
  isEdit?: boolean
  /**
   * Locks the chain id alone, as isEdit does, for a caller that is not editing a stored network.
   */
  idDisabled?: boolean
  /**
   * Locks every field, whatever the other two flags say.
   */
  disabled?: boolean
}

/** The fields of a custom network. They must stand inside a bottom sheet. */
export function CustomTestnetForm({form, isEdit, idDisabled, disabled}: CustomTestnetFormProps) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  return (
    <View style={styles.form}>
      {FIELDS.map(({field, label, keyboard}) => {
        // With isEdit set and disabled unset, the id row is read-only and the other four can be
        // edited. A read-only row also loses its focus style and border. The flag and the value
        // are set after the keyboard props, so a table entry could not override them.
        const readOnly = Boolean(disabled || (field === 'id' && (isEdit || idDisabled)))
        const error = form.errors[field]
        return (
          <View key={field} testID={`network-${field}`} style={styles.field}>
            <Text style={styles.label}>{t(label)}</Text>
            <FormInput
              as="BottomSheetTextInput"
              errorText={error}
              disableFocusingStyle={readOnly}
              containerStyle={[styles.box, readOnly && styles.readOnlyBox]}
              inputStyle={readOnly && styles.readOnlyText}
              fieldErrorContainerStyle={styles.error}
              fieldErrorTextStyle={styles.errorText}
              inputProps={{
                'aria-label': t(label),
                autoCapitalize: 'none',
                autoCorrect: false,
                ...keyboard,
                readOnly,
                value: form.values[field],
                // Passes the text on exactly as typed; any trimming or checking is left to the
                // form model.
                onChangeText: text => form.setFieldValue(field, text),
                onBlur: form.handleBlur(field),
              }}
            />
          </View>
        )
      })}
    </View>
  )
}

/**
 * These styles come from the classic theme, where the error colour is picked by light or dark
 * mode.
 */
const getStyles = createGetStyles((colors, {isLight}) => ({
  form: {gap: 12},
  field: {gap: 6},
  label: {fontSize: 14, lineHeight: 17, color: colors['neutral-body']},
  box: {height: 48, borderRadius: 6},
  readOnlyBox: {borderColor: 'transparent', backgroundColor: colors['neutral-card-2']},
  readOnlyText: {color: colors['neutral-body']},
  error: {marginTop: 6},
  errorText: {fontSize: 13, textAlign: 'left', color: colors[isLight ? 'red-dark' : 'red-default']},
}))
