import {useEffect} from 'react'
import {isSameAccount} from '../accountUtils'
import type {AccountSwitcherScene} from './sceneAccounts'
import {useSceneAccountInfo} from './useSceneAccountInfo'
import {useSwitchSceneCurrentAccount} from './useSwitchSceneCurrentAccount'

/** Where nobody has chosen an account, the richest one is offered. From then on no new balance changes who pays. */
export function useKeepOfferedAccount(forScene: AccountSwitcherScene) {
  const scene = useSceneAccountInfo({forScene})
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {finalSceneCurrentAccount: offered, sceneCurrentAccount: stored} = scene
  // Before the accounts have loaded none is offered, and storing that would forget the person's choice.
  const isKept = !offered || scene.isSceneUsingAllAccounts || isSameAccount(offered, stored)
  useEffect(() => {
    if (!isKept) void switchSceneCurrentAccount(forScene, offered, {maybeReEntrant: true})
  })
}
