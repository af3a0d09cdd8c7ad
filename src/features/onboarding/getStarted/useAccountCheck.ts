import {useIsFocused} from '@react-navigation/native'
import {type UseQueryResult, useQuery} from '@tanstack/react-query'
import {useEffectEvent, useLayoutEffect} from 'react'
import {keyringService} from '@/core/container'
import {useAppUnlocked} from '@/core/lock/hooks/appLockState'
import {reportError} from '@/platform/crashReports'

/** "unasked" until the app is unlocked. Only a wallet that answered is "empty" or "held". */
type AccountCheck = 'unasked' | 'asking' | 'empty' | 'held' | 'failed'

/** Asks whether the wallet holds an address, whenever the calling screen comes to the front of an unlocked app. */
export function useAccountCheck(onHeld: () => void) {
  const isFocused = useIsFocused()
  const {isAppUnlocked} = useAppUnlocked()
  const isAsked = isFocused && isAppUnlocked
  const query = useQuery({queryKey: ['accountCheck'], queryFn: askWallet, enabled: isAsked})
  const result = resultOf(query)

  const leave = useEffectEvent(onHeld)
  // Before the screen is painted: nobody sees the first steps in a wallet that is past them.
  useLayoutEffect(() => {
    if (isAsked && result === 'held') leave()
  }, [isAsked, result])

  return {result, isFocused, isAppUnlocked, checkAgain: () => void query.refetch()}
}

/** An earlier answer does not count while the wallet is asked again: it may have been emptied since. */
function resultOf({data, isFetchedAfterMount, isFetching}: UseQueryResult<AccountCheck>): AccountCheck {
  if (!data || !isFetchedAfterMount) return 'unasked'
  return isFetching ? 'asking' : data
}

async function askWallet(): Promise<AccountCheck> {
  try {
    const error = keyringService.getVaultError()
    if (error) throw error
    return (await keyringService.getAllVisibleAccountsArray()).length ? 'held' : 'empty'
  } catch (error) {
    reportError(error)
    return 'failed'
  }
}
