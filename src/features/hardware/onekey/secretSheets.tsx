import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {FooterButton} from '@/ui/components/FooterButton'
import {NextInput} from '@/ui/components/NextInput'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DeviceStep} from '../steps/DeviceStep'
import {CommonScanDeviceScreen} from '../steps/pictureScreens'
import {BlindPinPad} from './BlindPinPad'

/** Shows while the device asks for its PIN or a passphrase on its own screen. */
export function OneKeyPinOrPassphrase() {
  const {t} = useTranslation()
  return (
    <CommonScanDeviceScreen
      hdType="onekey"
      titleText={t('page.newAddress.onekey.connect.title')}
      descriptionText={t('page.newAddress.onekey.connect.description')}
    />
  )
}

export function OneKeyInputPin({onConfirm}: SheetProps['ONEKEY_INPUT_PIN']) {
  const [pin, setPin] = useState('')
  return (
    <SecretEntry texts="inputPin" secret={pin} onConfirm={onConfirm}>
      <BlindPinPad length={pin.length} onPress={position => setPin(before => before + position)} />
    </SecretEntry>
  )
}

export function OneKeyInputPassphrase({onConfirm}: SheetProps['ONEKEY_INPUT_PASSPHRASE']) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [passphrase, setPassphrase] = useState('')
  const label = t('page.newAddress.onekey.inputPassphrase.title')
  return (
    <SecretEntry texts="inputPassphrase" secret={passphrase} onConfirm={onConfirm}>
      <View style={styles.field}>
        <NextInput.Password
          as="BottomSheetTextInput"
          // While the text shows, an iPhone would turn its quotes and dashes into others, which open another wallet.
          inputProps={{
            'aria-label': label,
            value: passphrase,
            onChangeText: setPassphrase,
            keyboardType: 'ascii-capable',
          }}
        />
      </View>
    </SecretEntry>
  )
}

interface SecretEntryProps {
  texts: 'inputPin' | 'inputPassphrase'
  secret: string
  onConfirm: (secret: string, switchOnDevice: boolean) => void
  children: ReactNode
}

/** Hands over what was entered, or leaves the entry to the device. Who opened the sheet closes it. */
function SecretEntry({texts, secret, onConfirm, children}: SecretEntryProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [isOnDevice, setIsOnDevice] = useState(false)
  const titleText = t(`page.newAddress.onekey.${texts}.title`)
  const onDeviceText = t(`page.newAddress.onekey.${texts}.onDevice`)

  function switchOnDevice() {
    setIsOnDevice(true)
    onConfirm('', true)
  }

  if (isOnDevice) return <CommonScanDeviceScreen hdType="onekey" titleText={titleText} descriptionText={onDeviceText} />
  return (
    <AutoLockView style={styles.sheet}>
      <DeviceStep titleText={titleText} descriptionText={t(`page.newAddress.onekey.${texts}.description`)}>
        {children}
      </DeviceStep>
      <FooterButton title={t('global.next')} footerStyle={styles.footer} onPress={() => onConfirm(secret, false)}>
        <TouchableView style={styles.link} onPress={switchOnDevice}>
          <Text style={styles.linkText}>{onDeviceText}</Text>
        </TouchableView>
      </FooterButton>
    </AutoLockView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {flex: 1},
  field: {alignSelf: 'stretch', paddingHorizontal: 20},
  footer: {paddingTop: 0},
  link: {alignSelf: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: 16},
  linkText: {...roundedFont(16, '500', 20), color: colors2024['neutral-body'], textDecorationLine: 'underline'},
}))
