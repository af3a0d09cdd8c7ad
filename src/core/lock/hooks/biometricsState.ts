import {atom, useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import type {BiometryType} from '@/platform/keychain'
import {osName} from '@/platform/os'
import {getSupportedBiometryType, isAuthenticatedByBiometrics} from '../apisKeychain'

interface BiometricsState {
  /** The keychain has a copy of the password that biometrics release. */
  authEnabled: boolean
  /** The sensor of the device; null when it has none. */
  supportedBiometryType: BiometryType | null
}

export const biometricsAtom = atom<BiometricsState>({
  authEnabled: isAuthenticatedByBiometrics(),
  supportedBiometryType: null,
})
biometricsAtom.onMount = setState => void readBiometrics().then(setState)

/** Whether the person has answered the offer of biometrics. It comes again once the password or its copy was taken away. */
export const isOfferAnsweredAtom = atomByMMKV('@hasTipedUserEnableBiometrics', false)

let reading: Promise<BiometricsState> | undefined

/** A sensor that cannot be asked counts as none. */
function readBiometrics(): Promise<BiometricsState> {
  reading ??= getSupportedBiometryType()
    .catch(() => null)
    .then(supportedBiometryType => {
      reading = undefined
      const authEnabled = supportedBiometryType !== null && isAuthenticatedByBiometrics()
      return {authEnabled, supportedBiometryType}
    })
  return reading
}

export const fetchBiometricsAtom = atom(null, async (_get, set) => {
  set(biometricsAtom, await readBiometrics())
})

export function useBiometricsComputed() {
  const {authEnabled, supportedBiometryType} = useAtomValue(biometricsAtom)
  const {t} = useTranslation()
  const isFaceID = supportedBiometryType === 'FaceID'
  const couldSetupBiometrics = supportedBiometryType !== null
  return {
    isBiometricsEnabled: authEnabled && couldSetupBiometrics,
    settingsAuthEnabled: authEnabled,
    couldSetupBiometrics,
    supportedBiometryType,
    isFaceID,
    /** Name of the biometry, for texts. */
    defaultTypeLabel: t(`page.setting.${isFaceID ? 'faceId' : osName() === 'ios' ? 'touchId' : 'fingerPrint'}`),
  }
}
