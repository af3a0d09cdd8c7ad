import {useEffect} from 'react'
import {preferenceService} from '@/core/container'
import type {KeyringAccount} from '../Account'
import {useMyAccounts} from './useAccounts'

/** The first own account. It becomes the current one when there is none. */
export function useFallbackAccount(): KeyringAccount | null {
  const [first] = useMyAccounts({disableAutoFetch: true}).accounts
  useEffect(() => {
    if (first && !preferenceService.getFallbackAccount()) preferenceService.setCurrentAccount(first)
  }, [first])
  return first ?? preferenceService.getFallbackAccount()
}
