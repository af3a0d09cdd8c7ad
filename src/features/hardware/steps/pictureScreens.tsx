import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import Animated from 'react-native-reanimated'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {turning} from '@/ui/components/Spin'
import {RcIconCloseCC} from '@/ui/icons/commonIcons'
import {DevicePicture} from '@/ui/icons/DevicePicture'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DeviceStep, type StepButton, type StepTexts} from './DeviceStep'

type PictureScreenProps = StepTexts & Pick<DeviceKind, 'hdType'>

const RING = 240

/** Says what the phone will ask for next. It asks for nothing itself. */
export function CommonBluetoothPermissionScreen({hdType, onNext, ...texts}: PictureScreenProps & {onNext: () => void}) {
  const {t} = useTranslation()
  return (
    <DeviceStep {...texts} button={{title: t('global.next'), onPress: onNext}}>
      <InRing hdType={hdType} />
    </DeviceStep>
  )
}

/** The app waits for the device. */
export function CommonScanDeviceScreen({hdType, ...texts}: PictureScreenProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <DeviceStep {...texts}>
      <InRing hdType={hdType}>
        <Animated.View style={[{...turning, animationDuration: 1500}, styles.ring, styles.arc]} />
      </InRing>
    </DeviceStep>
  )
}

interface NotFoundProps extends PictureScreenProps {
  button?: StepButton
}

export function CommonNotFoundDeviceScreen({hdType, ...step}: NotFoundProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <DeviceStep {...step}>
      <InRing hdType={hdType}>
        <View style={[styles.ring, styles.failed]} />
        <View style={styles.badge}>
          <RcIconCloseCC width={26} height={26} color={colors2024['neutral-InvertHighlight']} />
        </View>
      </InRing>
    </DeviceStep>
  )
}

function InRing({hdType, children}: Pick<DeviceKind, 'hdType'> & {children?: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View aria-hidden style={styles.disc}>
      <DevicePicture hdType={hdType} size={180} />
      {children}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  disc: {
    width: RING,
    height: RING,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RING / 2,
    backgroundColor: colors2024['brand-light-1'],
  },
  ring: {position: 'absolute', width: RING, height: RING, borderRadius: RING / 2, borderWidth: 4},
  arc: {borderColor: colors2024['neutral-line'], borderTopColor: colors['blue-default']},
  failed: {borderColor: colors['red-default']},
  badge: {
    position: 'absolute',
    right: 16,
    bottom: 16,
    padding: 9,
    borderRadius: 22,
    backgroundColor: colors['red-default'],
  },
}))
