/*
 * Tells the form inside it which account scene and which screen it belongs to, and mounts the
 * account switcher of that same scene next to it. The id it hands down contains the key of the
 * scene's current account, so it changes when that key does.
 */
import type {ReactNode} from 'react'
import {useKeepOfferedAccount} from '@/core/accounts/scenes/useKeepOfferedAccount'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {AccountSwitcherModal} from '@/features/accounts/AccountSwitcherModal'
import {ScreenSceneAccountProvider} from '@/ui/accounts/ScreenSceneAccountProvider'

const forScene = 'MakeTransactionAbout'

type MultiAddressScreen = 'MultiSend' | 'MultiSwap' | 'MultiBridge' | 'MultiBuy'

/** Around a form in which the person can change the account, also by choosing a token of another one. */
export function MultiAddressScene({ofScreen, children}: {ofScreen: MultiAddressScreen; children: ReactNode}) {
  const {sceneCurrentAccountDepKey} = useSceneAccountInfo({forScene})
  useKeepOfferedAccount(forScene)
  // With a key of `k`, the swap screen gets `k-MultiSwap` and the send screen `k-MultiSend`, so
  // they differ even for the same account.
  const sceneScreenRenderId = `${sceneCurrentAccountDepKey}-${ofScreen}`
  return (
    <ScreenSceneAccountProvider value={{forScene, ofScreen, sceneScreenRenderId}}>
      {children}
      <AccountSwitcherModal forScene={forScene} />
    </ScreenSceneAccountProvider>
  )
}
