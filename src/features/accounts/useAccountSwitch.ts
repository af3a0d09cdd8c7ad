/*
 * Gives a control the open state of a scene's account switcher and the function that toggles it.
 * Using the hook also acts on the scene: once there are accounts, a scene that supports it is put
 * on all of them.
 */
import {useEffect, useEffectEvent} from 'react'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useAccountSceneVisible} from '@/core/accounts/scenes/useAccountSceneVisible'
import {useKeepOfferedAccount} from '@/core/accounts/scenes/useKeepOfferedAccount'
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
    // `isVisible` is still the value from before the toggle, so false means that this press opens
    // the switcher. Closing fetches nothing.
    if (!isVisible) void preFetchData()
  }

  return {isVisible, toggle}
}

/** A scene that can starts on all accounts. */
function useEnterScene(forScene: AccountSwitcherScene) {
  const {totalCountOfAccount, isSceneSupportAllAccounts} = useSceneAccountInfo({forScene})
  const {toggleUseAllAccountsOnScene} = useSwitchSceneCurrentAccount()
  useKeepOfferedAccount(forScene)
  const enter = useEffectEvent(() => {
    if (isSceneSupportAllAccounts) toggleUseAllAccountsOnScene(forScene, true)
  })

  // The effect depends on this boolean and not on the count. Going from 0 to 2 accounts runs it,
  // going from 2 to 3 does not, so an added account leaves the scene's present choice alone.
  const hasAccounts = totalCountOfAccount > 0
  useEffect(() => {
    if (hasAccounts) enter()
  }, [hasAccounts])
}
