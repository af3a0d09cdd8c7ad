import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {KEYSTONE} from '@/core/hardware/keystone/keystoneKind'
import {KeystoneScanner} from '@/features/scanner/KeystoneScanner'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DeviceStep} from '../steps/DeviceStep'
import {CommonBluetoothPermissionScreen} from '../steps/pictureScreens'
import {useKeystoneSync} from './useKeystoneSync'

/** Leads from the camera to the first address of a Keystone. */
export function ConnectKeystone({onDone}: SheetProps['CONNECT_KEYSTONE']) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [step, setStep] = useState<'camera' | 'scan'>('camera')
  const {sync, errorText} = useKeystoneSync(onDone)
  const texts = {
    titleText: t(`page.newAddress.keystone.${step}.title`),
    descriptionText: t(`page.newAddress.keystone.${step}.description`),
  }

  if (step === 'camera') {
    return <CommonBluetoothPermissionScreen {...texts} hdType={KEYSTONE.hdType} onNext={() => setStep('scan')} />
  }
  return (
    <DeviceStep {...texts}>
      <KeystoneScanner size={250} onRecord={sync} />
      <Text role="alert" style={styles.error}>
        {errorText}
      </Text>
    </DeviceStep>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // The camera keeps its place when a text comes.
  error: {
    ...roundedFont(16, '700', 22),
    minHeight: 88,
    marginTop: 20,
    paddingHorizontal: 24,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
  },
}))
