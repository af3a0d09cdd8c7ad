import {createContext, useContext} from 'react'
import type {AccountSwitcherScene} from './sceneAccounts'

/** In which scene and route a screen runs. */
export interface ScreenSceneAccount {
  forScene: AccountSwitcherScene | null
  ofScreen: string
  /** Changes whenever the scene's account does. */
  sceneScreenRenderId: string
}

export const NO_SCREEN_SCENE: ScreenSceneAccount = {forScene: null, ofScreen: '', sceneScreenRenderId: ''}

export const ScreenSceneAccountContext = createContext(NO_SCREEN_SCENE)

export function useScreenSceneAccountContext(): ScreenSceneAccount {
  return useContext(ScreenSceneAccountContext)
}
