import {useEffect, useEffectEvent} from 'react'
import {Keyboard} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useAccountSceneVisible} from '@/core/accounts/scenes/useAccountSceneVisible'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {useDappCurrentAccount} from '@/core/browser/useDapps'
import {keyringService} from '@/core/container'
import {useAction} from '@/ui/hooks/useAction'
import {PickerSheet} from './list/PickerSheet'
import {AccountsPanelInModal} from './switcher/AccountsPanelInModal'

interface AccountSwitcherModalProps {
  forScene: AccountSwitcherScene
  panelLinearGradientProps?: {type?: string}
  /** Hears of a chosen account first, and makes the choice by calling `switchAction`. */
  onSwitchSceneAccount?: (choice: {sceneAccount: Account; switchAction: () => Promise<void>}) => Promise<void>
}

/** The sheet in which a scene's account is chosen. A screen of the scene mounts it, and its header opens it. */
export function AccountSwitcherModal(props: AccountSwitcherModalProps) {
  const {forScene, panelLinearGradientProps, onSwitchSceneAccount} = props
  const {isVisible, hide} = useSwitcherVisibility(forScene)
  const {switchSceneCurrentAccount, toggleUseAllAccountsOnScene} = useSwitchSceneCurrentAccount()

  const choice = useAction((sceneAccount: Account) => {
    const switchAction = () => switchSceneCurrentAccount(forScene, sceneAccount).then(hide)
    return onSwitchSceneAccount ? onSwitchSceneAccount({sceneAccount, switchAction}) : switchAction()
  })
  function chooseAll() {
    toggleUseAllAccountsOnScene(forScene, true)
    hide()
  }

  return (
    <PickerSheet visible={isVisible} onClose={hide} linearGradientType={panelLinearGradientProps?.type ?? 'linear'}>
      <AccountsPanelInModal forScene={forScene} onChoose={choice.run} onChooseAll={chooseAll} />
    </PickerSheet>
  )
}

/** Also stores the choice as the account of the site in front. `activeDappId` is its origin. */
export function AccountSwitcherModalInDappWebView({activeDappId}: {activeDappId?: string}) {
  const {setDappCurrentAccount} = useDappCurrentAccount()
  return (
    <AccountSwitcherModal
      forScene="@ActiveDappWebViewModal"
      onSwitchSceneAccount={async ({sceneAccount: {address, type, brandName}, switchAction}) => {
        if (!activeDappId) return
        setDappCurrentAccount(activeDappId, {address, type, brandName})
        await switchAction()
      }}
    />
  )
}

/** The sheet closes with the lock and with its screen, so that the next screen of the scene starts without it. */
function useSwitcherVisibility(scene: AccountSwitcherScene) {
  const {isVisible = false, toggleSceneVisible} = useAccountSceneVisible(scene)
  const hide = () => toggleSceneVisible(scene, false)

  useEffect(() => {
    if (isVisible) Keyboard.dismiss()
  }, [isVisible])

  const hideScene = useEffectEvent((left: AccountSwitcherScene) => toggleSceneVisible(left, false))
  useEffect(() => {
    const close = () => hideScene(scene)
    keyringService.on('lock', close)
    return () => {
      keyringService.off('lock', close)
      close()
    }
  }, [scene])
  return {isVisible, hide}
}
