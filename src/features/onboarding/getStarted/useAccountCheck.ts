import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {keyringService} from '@/core/container'
import {useAppUnlocked} from '@/core/lock/hooks/appLockState'
import {reportError} from '@/platform/crashReports'

/** "unasked" until the app is unlocked. Only a wallet that answered is "empty" or "held". */
export type AccountCheck = 'unasked' | 'asking' | 'empty' | 'held' | 'failed'

/** Asks whether the wallet holds an address, whenever the calling screen comes to the front of an unlocked app. */
export function useAccountCheck(onHeld: () => void) {
  const isFocused = useIsFocused()
  const {isAppUnlocked} = useAppUnlocked()
  const [result, setResult] = useState<AccountCheck>('unasked')
  const leave = useEffectEvent(onHeld)

  async function check(isCurrent = () => true) {
    setResult(known => (known === 'unasked' ? known : 'asking'))
    const answer = await askWallet()
    if (!isCurrent()) return
    // Leaving first: nobody sees the first steps in a wallet that is past them.
    if (answer === 'held') leave()
    setResult(answer)
  }

  const checkNow = useEffectEvent(check)
  useEffect(() => {
    if (!isFocused || !isAppUnlocked) return
    let isCurrent = true
    void checkNow(() => isCurrent)
    return () => {
      isCurrent = false
    }
  }, [isFocused, isAppUnlocked])

  return {result, isFocused, isAppUnlocked, checkAgain: () => void check()}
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
