import {useEffect, useEffectEvent} from 'react'
import {isSameAccount} from '@/core/accounts/accountUtils'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useAccountSceneVisible} from '@/core/accounts/scenes/useAccountSceneVisible'
import {usePreFetchBeforeEnterScene} from '@/core/accounts/scenes/usePreFetchBeforeEnterScene'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'

/** For a control that shows a scene's account, and opens the screen's `AccountSwitcherModal`. */
export function useAccountSwitch(forScene: AccountSwitcherScene) {
  const {isVisible, toggleSceneVisible} = useAccountSceneVisible(forScene)
  const {preFetchData} = usePreFetchBeforeEnterScene()
  useEnterScene(forScene)

  function toggle() {
    toggleSceneVisible(forScene)
    if (!isVisible) void preFetchData()
  }

  return {isVisible, toggle}
}

/** Stores the account that is shown, so that new balances cannot change it. A scene that can starts on all accounts. */
function useEnterScene(forScene: AccountSwitcherScene) {
  const scene = useSceneAccountInfo({forScene})
  const {switchSceneCurrentAccount, toggleUseAllAccountsOnScene} = useSwitchSceneCurrentAccount()
  const enter = useEffectEvent(() => {
    const {finalSceneCurrentAccount: shown, sceneCurrentAccount: stored} = scene
    // Its screen may have changed since what was stored already.
    const isStored = shown && isSameAccount(shown, stored)
    if (!scene.isSceneUsingAllAccounts && !isStored) {
      void switchSceneCurrentAccount(forScene, shown, {maybeReEntrant: true})
    }
    if (scene.isSceneSupportAllAccounts) toggleUseAllAccountsOnScene(forScene, true)
  })

  // Before the accounts have loaded none is shown, and storing that would forget the person's choice.
  const hasAccounts = scene.totalCountOfAccount > 0
  useEffect(() => {
    if (hasAccounts) enter()
  }, [hasAccounts])
}
