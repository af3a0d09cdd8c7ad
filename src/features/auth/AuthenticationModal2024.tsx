/*
 * Draws the sheet for confirming with a password or by biometrics in the 2024 design. Like the
 * classic sheet, it leaves the state to `useAuthenticationSheet` and only connects the fields and
 * buttons to what the hook returns. AuthButton opens it through `show` as its password step. A
 * change in how authentication works belongs in the hook, where it reaches both designs, while a
 * change in looks has to be made in each.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {makeShowAuthentication} from '@/core/lock/makeShowAuthentication'
import {Button} from '@/ui/components/Button'
import {DoubleTapShield} from '@/ui/components/DoubleTapShield'
import {NextInput} from '@/ui/components/NextInput'
import {Text} from '@/ui/components/Text'
import {useSafeAndroidBottomSizes} from '@/ui/layout/useSafeAndroidBottomSizes'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AuthenticationStatements} from './prompt/AuthenticationStatements'
import {BiometricsIcon} from './prompt/BiometricsIcon'
import {type AuthenticationModalProps, useAuthenticationSheet} from './prompt/useAuthenticationSheet'

/** The sheet in which a person confirms something with the password or by biometrics. */
export function AuthenticationModal2024(props: AuthenticationModalProps) {
  // The Confirm icon is given as a function of the title style, so it takes the colour of the
  // button's title rather than a fixed one. `String` is there because a React Native colour isn't
  // necessarily a string, which is what the icon is given.
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {safeSizes} = useSafeAndroidBottomSizes({paddingBottom: 35})
  // The hook's result decides the layout: `hasPasswordField` chooses between the input and a small
  // gap, and `currentAuthType` decides whether Confirm carries the biometrics icon. An empty
  // `errorText` means no error, so the field's error state and its message always change together.
  const sheet = useAuthenticationSheet(props)
  return (
    <AutoLockView as="BottomSheetView" style={safeSizes}>
      <Text role="heading" style={styles.title}>
        {props.title}
      </Text>
      <View style={styles.body}>
        <AuthenticationStatements description={props.description} checks={sheet.checks} />
        {sheet.hasPasswordField ? (
          <View style={styles.inputArea}>
            <NextInput.Password
              as="BottomSheetTextInput"
              fieldName={t('page.whitelist.confirmPassword')}
              inputProps={{
                value: sheet.password,
                onChangeText: sheet.changePassword,
                returnKeyType: 'done',
                onSubmitEditing: sheet.confirm,
                returnKeyLabel: t('global.Confirm'),
              }}
              hasError={Boolean(sheet.errorText)}
              tipText={sheet.errorText}
              containerStyle={!sheet.errorText && styles.noBorder}
              fieldErrorContainerStyle={styles.error}
            />
          </View>
        ) : (
          <View style={styles.noInput} />
        )}
      </View>
      <View style={styles.footer}>
        <Button
          type="ghost"
          title={t('global.Cancel')}
          onPress={sheet.cancel}
          containerStyle={styles.button}
          buttonStyle={styles.buttonFace}
        />
        <Button
          title={t('global.Confirm')}
          disabled={sheet.isConfirmDisabled}
          loading={sheet.isWaiting}
          onPress={sheet.confirm}
          icon={
            sheet.currentAuthType === 'biometrics'
              ? ({titleStyle}) => <BiometricsIcon size={18} color={String(titleStyle.color)} />
              : null
          }
          containerStyle={styles.button}
          buttonStyle={styles.buttonFace}
        />
        <DoubleTapShield />
      </View>
    </AutoLockView>
  )
}

// The options given to `show` reach the component as its props. AuthButton, for one, passes a
// title, `authType: ['password']` and its callbacks this way. Both functions here belong to the
// 2024 sheets; mixing in a classic one would leave `remove` looking for a sheet that its module
// didn't open.
AuthenticationModal2024.show = makeShowAuthentication({
  create: createGlobalBottomSheetModal2024,
  remove: removeGlobalBottomSheetModal2024,
})

/**
 * The input area keeps its height of 128 with or without an error, so the message doesn't push the
 * buttons down. `noBorder` makes the border transparent instead of removing it, which keeps the
 * field's size, and it applies only without an error so that it can't hide the error border. The
 * height of 50 is set on both the button's container and its face so that the two agree.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  title: {
    ...roundedFont(20, '800', 24),
    marginTop: 12,
    marginBottom: 16,
    paddingHorizontal: 20,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
  },
  body: {minHeight: 40, paddingHorizontal: 20},
  inputArea: {height: 128, paddingVertical: 24},
  noInput: {height: 12},
  noBorder: {borderColor: 'transparent'},
  error: {marginTop: 8, paddingLeft: 4},
  footer: {flexDirection: 'row', gap: 13, paddingHorizontal: 20, paddingBottom: 20},
  button: {flex: 1, height: 50},
  buttonFace: {height: 50},
}))
