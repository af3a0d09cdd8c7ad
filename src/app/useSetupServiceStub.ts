/*
 * Brings service state to the screens: each account switch on the event bus is written to a jotai
 * atom, and the custom RPCs are requested once on mount. Accounts flow one way here, from the bus
 * to the atom.
 */
import {useSetAtom} from 'jotai'
import {useEffect} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {currentAccountAtom} from '@/core/accounts/list/accountsAtom'
import {useCustomRPC} from '@/core/chains/useCustomRPC'
import {EVENT_SWITCH_ACCOUNT, eventBus} from '@/core/foundation/events/eventBus'
import {reportError} from '@/platform/crashReports'

/** Screens see what the services hold. */
export function useSetupServiceStub() {
  const setCurrentAccount = useSetAtom(currentAccountAtom)
  const {getAllRPC} = useCustomRPC()

  useEffect(() => {
    // Null is passed on as well, so the atom does not keep an account after a switch to none.
    const follow = (account: KeyringAccount | null) => setCurrentAccount(account)
    eventBus.on(EVENT_SWITCH_ACCOUNT, follow)
    return () => void eventBus.off(EVENT_SWITCH_ACCOUNT, follow)
  }, [setCurrentAccount])

  // biome-ignore lint/correctness/useExhaustiveDependencies: read once, changed by those who change it
  useEffect(() => void getAllRPC().catch(reportError), [])
}
