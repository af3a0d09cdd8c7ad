import {glyphIcon} from '@/ui/icons/glyphIcon'

export const RcIconKeychainFaceIdCC = glyphIcon('scanFace')
export const RcIconKeychainFingerprintCC = glyphIcon('fingerprintPattern')
export const RcIconPasswordCC = glyphIcon('lockKeyhole')
