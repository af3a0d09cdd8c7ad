/*
 * Draws the face or fingerprint icon for unlocking by biometrics.
 */
import {osName} from '@/platform/os'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {makeThemeIconFromCC} from '@/ui/icons/themeIcons'

const RcIconFaceId = makeThemeIconFromCC(glyphIcon('scanFace', {strokeWidth: 1}), 'neutral-body')
const RcIconFingerprint = makeThemeIconFromCC(glyphIcon('fingerprintPattern', {strokeWidth: 1}), 'neutral-body')

/** The face of the unlock screen's large button. */
export function BiometricsIcon({isFaceID, size = 76}: {isFaceID?: boolean; size?: number}) {
  // The platform decides only when `isFaceID` is undefined. An explicit `false` gives the
  // fingerprint on iOS as well.
  const Icon = (isFaceID ?? osName() === 'ios') ? RcIconFaceId : RcIconFingerprint
  return <Icon width={size} height={size} />
}
