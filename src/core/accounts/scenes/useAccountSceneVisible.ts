import {atom, useAtom} from 'jotai'
import type {AccountSwitcherScene} from './sceneAccounts'

const makeDefaultState = () => ({collapsed: true})

/** Whether each scene's account switcher is closed. One without an entry counts as open. */
const screenHeaderAccountSwitcherAtom = atom<Partial<Record<AccountSwitcherScene, {collapsed: boolean}>>>({
  MakeTransactionAbout: makeDefaultState(),
  SendNFT: makeDefaultState(),
  History: makeDefaultState(),
  MultiHistory: makeDefaultState(),
  '@ActiveDappWebViewModal': makeDefaultState(),
})

/** Connects the button in a screen's header with the sheet in which the scene's account is chosen. */
export function useAccountSceneVisible(forScene?: AccountSwitcherScene) {
  const [scenes, setScenes] = useAtom(screenHeaderAccountSwitcherAtom)
  const getSceneVisible = (scene: AccountSwitcherScene) => !scenes[scene]?.collapsed

  /** Without `visible` it opens a closed switcher and closes an open one. */
  function toggleSceneVisible(scene: AccountSwitcherScene, visible?: boolean) {
    setScenes(before => ({...before, [scene]: {collapsed: !(visible ?? before[scene]?.collapsed)}}))
  }
  return {toggleSceneVisible, getSceneVisible, isVisible: forScene && getSceneVisible(forScene)}
}
