/*
 * Starts the app once and tells the caller when it may render. The mount effect sets up the
 * keychain, then tries the unlock and fetches the biometrics side by side; once both have settled,
 * the lock state goes into an atom and `couldRender` turns true. A second effect hides the splash:
 * at once when navigation is ready, else a second after the gate opened.
 */
import {useAtom, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {useNavigationReady} from '@/core/foundation/navigation/navigationReady'
import {makeSecureKeyChainInstance} from '@/core/lock/apisKeychain'
import {fetchBiometricsAtom} from '@/core/lock/hooks/biometricsState'
import {useTryUnlockAppWithBuiltinOnTop} from '@/core/lock/hooks/useTryUnlockAppWithBuiltinOnTop'
import {reportError} from '@/platform/crashReports'
import type {LaunchProperties} from '@/platform/launch'
import {hideSplash} from '@/platform/splash'
import {isLocked, startsLockedAtom} from './startsLocked'

const SPLASH_MS = 1000

/** Nothing is shown before it is known whether the wallet opens by itself. Failures open the gate too. */
export function useBootstrapApp({vorrinCode, keychainFailure}: LaunchProperties) {
  const [startsLocked, openGate] = useAtom(startsLockedAtom)
  // False is an answer too: a truthiness test would keep an unlocked wallet hidden.
  const couldRender = startsLocked !== undefined
  const fetchBiometrics = useSetAtom(fetchBiometricsAtom)
  const {getTriedUnlock} = useTryUnlockAppWithBuiltinOnTop()
  const {appNavigationReady} = useNavigationReady()

  // biome-ignore lint/correctness/useExhaustiveDependencies: the app starts once
  useEffect(() => {
    if (keychainFailure) reportError(keychainFailure)
    makeSecureKeyChainInstance({salt: vorrinCode})
    void Promise.allSettled([getTriedUnlock(), fetchBiometrics()]).then(results => {
      for (const result of results) if (result.status === 'rejected') reportError(result.reason)
      // Read only after the unlock attempt has settled, since that may change the answer.
      openGate(isLocked())
    })
  }, [])

  useEffect(() => {
    if (appNavigationReady) hideSplash()
    else if (couldRender) {
      const timer = setTimeout(hideSplash, SPLASH_MS)
      return () => clearTimeout(timer)
    }
  }, [couldRender, appNavigationReady])

  return {couldRender}
}
