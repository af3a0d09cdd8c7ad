import type {ReactNode} from 'react'
import {
  NO_SCREEN_SCENE,
  type ScreenSceneAccount,
  ScreenSceneAccountContext,
} from '@/core/accounts/scenes/ScreenSceneAccountContext'

/** Tells the screens below in which scene they run. */
export function ScreenSceneAccountProvider({
  children,
  value = NO_SCREEN_SCENE,
}: {
  children: ReactNode
  value?: ScreenSceneAccount
}) {
  return <ScreenSceneAccountContext value={value}>{children}</ScreenSceneAccountContext>
}
