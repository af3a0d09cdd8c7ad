import {useAtomValue, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import * as apisKeychain from '@/core/lock/apisKeychain'
import {biometricsAtom, fetchBiometricsAtom, useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {switchBiometrics} from '@/core/lock/keychain/switchBiometrics'
import {toast} from '@/ui/toast/toast'

/** Reads and switches biometric unlock. */
export function useBiometrics({autoFetch = false}: {autoFetch?: boolean} = {}) {
  const biometrics = useAtomValue(biometricsAtom)
  const computed = useBiometricsComputed()
  const fetchBiometrics = useSetAtom(fetchBiometricsAtom)

  useEffect(() => {
    if (autoFetch) void fetchBiometrics()
  }, [autoFetch, fetchBiometrics])

  /** Switching on needs the password, which the caller has checked. A failure is shown in a toast. */
  async function toggleBiometrics(enable: boolean, {validatedPassword = ''}: {validatedPassword?: string} = {}) {
    const failure = await switchBiometrics(apisKeychain, enable ? validatedPassword : null)
    if (failure !== null) toast.show(failure)
    await fetchBiometrics()
  }

  return {biometrics, computed, fetchBiometrics, toggleBiometrics}
}
