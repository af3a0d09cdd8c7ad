/*
 * Draws the classic sheet that asks for a password or for biometrics. The state and the decisions
 * live in `useAuthenticationSheet`; this component only lays out what the hook returns and passes
 * typing, confirming and cancelling back to it. The Confirm button and the keyboard's "done" key
 * share one handler, so both take the same path. Callers open the sheet through the static `show`
 * instead of rendering the component themselves.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {makeShowAuthentication} from '@/core/lock/makeShowAuthentication'
import {Button} from '@/ui/classic/Button'
import {FormInput} from '@/ui/classic/FormInput'
import {SpokenText} from '@/ui/components/SpokenText'
import {useSafeAndroidBottomSizes} from '@/ui/layout/useSafeAndroidBottomSizes'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AuthenticationStatements} from './prompt/AuthenticationStatements'
import {BiometricsIcon} from './prompt/BiometricsIcon'
import {type AuthenticationModalProps, useAuthenticationSheet} from './prompt/useAuthenticationSheet'

/** `AuthenticationModal2024` in the classic design. */
export function AuthenticationModal(props: AuthenticationModalProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {safeSizes} = useSafeAndroidBottomSizes({paddingBottom: 12})
  // The whole props object goes to the hook, including callbacks that this component never reads.
  // The line below takes out only the texts needed for drawing.
  const sheet = useAuthenticationSheet(props)
  // The placeholder doubles as the field's accessibility label, so it needs a default even when
  // the caller gives none. Without a description, the checklist comes directly after the title and
  // gets a top margin of 16 to keep its distance.
  const {title = '', description, placeholder = t('component.AuthenticationModal.passwordPlaceholder')} = props
  return (
    <AutoLockView as="BottomSheetView" style={safeSizes}>
      <AppBottomSheetModalTitle title={title} style={styles.title} />
      <View style={styles.body}>
        <AuthenticationStatements
          description={description}
          checks={sheet.checks}
          checklistStyle={!description && styles.belowTitle}
        />
        {sheet.hasPasswordField ? (
          <View style={styles.inputArea}>
            <FormInput
              as="BottomSheetTextInput"
              inputProps={{
                'aria-label': placeholder,
                value: sheet.password,
                onChangeText: sheet.changePassword,
                secureTextEntry: true,
                returnKeyType: 'done',
                onSubmitEditing: sheet.confirm,
                placeholder,
              }}
              hasError={Boolean(sheet.errorText)}
              containerStyle={styles.input}
            />
            <SpokenText style={styles.error}>{sheet.errorText}</SpokenText>
          </View>
        ) : (
          <View style={styles.noInput} />
        )}
      </View>
      <View style={styles.footer}>
        <Button
          ghost
          height={50}
          title={t('global.Cancel')}
          onPress={sheet.cancel}
          containerStyle={styles.button}
          buttonStyle={styles.cancel}
          titleStyle={styles.buttonTitle}
        />
        <Button
          height={50}
          title={t('global.Confirm')}
          disabled={sheet.isConfirmDisabled}
          loading={sheet.isWaiting}
          onPress={sheet.confirm}
          icon={
            sheet.currentAuthType === 'biometrics' ? (
              <BiometricsIcon size={18} color={colors['neutral-title2']} />
            ) : null
          }
          iconContainerStyle={styles.buttonIcon}
          containerStyle={styles.button}
          titleStyle={styles.buttonTitle}
        />
      </View>
    </AutoLockView>
  )
}

// `show` is set on the function when the module loads, so importing the component is enough to use
// it. `create` and `remove` must come from the same sheet module, because the one has to close
// what the other opened.
AuthenticationModal.show = makeShowAuthentication({
  create: createGlobalBottomSheetModal,
  remove: removeGlobalBottomSheetModal,
})

/**
 * The input area has a fixed height that leaves room for one line of error: 128 less twice 24 of
 * padding is 80, which is 48 for the input, 12 of margin and 20 for the message. An error can thus
 * appear without moving the footer. If one of these numbers changes, the others must follow.
 * Without a password field, `noInput` keeps a gap of 12 above the footer.
 */
const getStyles = createGetStyles(colors => ({
  title: {paddingTop: 12, marginBottom: 0, paddingHorizontal: 20},
  body: {minHeight: 40, paddingHorizontal: 20},
  belowTitle: {marginTop: 16},
  inputArea: {height: 128, paddingVertical: 24},
  input: {height: 48, borderRadius: 8, backgroundColor: colors['neutral-card-2']},
  error: {minHeight: 20, marginTop: 12, fontSize: 14, color: colors['red-default']},
  noInput: {height: 12},
  footer: {
    flexDirection: 'row',
    gap: 13,
    padding: 20,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors['neutral-line'],
    backgroundColor: colors['neutral-bg1'],
  },
  button: {flex: 1, borderRadius: 8},
  cancel: {backgroundColor: colors['neutral-card-1']},
  buttonTitle: {fontSize: 15, lineHeight: 18, fontWeight: '500'},
  buttonIcon: {marginLeft: 0, marginRight: 6},
}))
