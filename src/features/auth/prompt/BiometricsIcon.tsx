import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import type {IconProps} from '@/ui/icons/glyphIcon'
import {pickColorVariants} from '@/ui/theme/colorVariants'
import {useGetBinaryMode} from '@/ui/theme/useGetBinaryMode'
import {RcIconKeychainFaceIdCC, RcIconKeychainFingerprintCC} from '../keychainIcons'

interface BiometricsIconProps extends IconProps {
  /** A role of the classic palette or any colour. */
  color?: string
  faceIdColor?: string
  fingerprintColor?: string
  /** With 0 the caller's `width` and `height` decide. */
  size?: number
}

/** Shows the kind of biometry that the device has. */
export function BiometricsIcon({
  color = 'neutral-body',
  faceIdColor = color,
  fingerprintColor = color,
  size = 20,
  ...icon
}: BiometricsIconProps) {
  const {isFaceID} = useBiometricsComputed()
  const isLight = useGetBinaryMode() === 'light'
  const Icon = isFaceID ? RcIconKeychainFaceIdCC : RcIconKeychainFingerprintCC
  return (
    <Icon
      {...icon}
      {...(size > 0 && {width: size, height: size})}
      color={pickColorVariants(isFaceID ? faceIdColor : fingerprintColor, isLight)}
    />
  )
}
