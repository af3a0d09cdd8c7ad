import {type ReactNode, useEffect} from 'react'
import {isSameAccount} from '@/core/accounts/accountUtils'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {AccountSwitcherModal} from '@/features/accounts/AccountSwitcherModal'
import {ScreenSceneAccountProvider} from '@/ui/accounts/ScreenSceneAccountProvider'

const forScene = 'MakeTransactionAbout'

type MultiAddressScreen = 'MultiSend' | 'MultiSwap' | 'MultiBridge' | 'MultiBuy'

/** Around a form in which the person can change the account, also by choosing a token of another one. */
export function MultiAddressScene({ofScreen, children}: {ofScreen: MultiAddressScreen; children: ReactNode}) {
  const {sceneCurrentAccount, finalSceneCurrentAccount, sceneCurrentAccountDepKey} = useSceneAccountInfo({forScene})
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  // Where nobody has chosen an account the richest one is offered. From then on no new balance changes who pays.
  const offered = finalSceneCurrentAccount
  const isKept = !offered || isSameAccount(offered, sceneCurrentAccount)
  useEffect(() => {
    if (!isKept) void switchSceneCurrentAccount(forScene, offered, {maybeReEntrant: true})
  })
  const sceneScreenRenderId = `${sceneCurrentAccountDepKey}-${ofScreen}`
  return (
    <ScreenSceneAccountProvider value={{forScene, ofScreen, sceneScreenRenderId}}>
      {children}
      <AccountSwitcherModal forScene={forScene} />
    </ScreenSceneAccountProvider>
  )
}
