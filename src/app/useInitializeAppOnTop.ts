/*
 * Ties the keyring service's lock and unlock events to the work that follows them. An unlock
 * starts four tasks, none of which waits for another; a lock only fetches the accounts again. The
 * returned flag comes from the lock state hook, not from these listeners.
 */
import {useEffect} from 'react'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {fetchTop5TokensForAllAccountsOnce} from '@/core/accounts/topTokens/useTopTokens'
import {keyringService} from '@/core/container'
import {useAppUnlocked} from '@/core/lock/hooks/appLockState'
import {reportError} from '@/platform/crashReports'
import {finishFirstUnlock} from './finishFirstUnlock'
import {sendUserAddressEvent} from './sendUserAddressEvent'

/** What follows when the wallet is unlocked or locked. */
export function useInitializeAppOnTop() {
  const {isAppUnlocked} = useAppUnlocked()
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})

  useEffect(() => {
    function onUnlock() {
      void sendUserAddressEvent().catch(reportError)
      void finishFirstUnlock().catch(reportError)
      void fetchAccounts()
      void fetchTop5TokensForAllAccountsOnce().catch(reportError)
    }
    const onLock = () => void fetchAccounts()
    keyringService.on('unlock', onUnlock)
    keyringService.on('lock', onLock)
    return () => {
      // Takes the same function objects that `on` got, which is why both handlers are made inside
      // the effect.
      keyringService.off('unlock', onUnlock)
      keyringService.off('lock', onLock)
    }
  }, [fetchAccounts])

  return {isAppUnlocked}
}
