import type {ComponentType} from 'react'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {type RootName, RootNames} from '@/core/foundation/navigation/RootNames'
import {preload, registerAppScreen} from './registerAppScreen'
import {screens} from './screens'
import {isLocked} from './startsLocked'

const components = new Map<string, ComponentType>()
for (const [name, loader] of Object.entries(screens)) components.set(name, registerAppScreen({loader, name}))

function NoScreen() {
  return null
}

/** The component of a route. */
export function screenOf(name: RootName): ComponentType {
  return components.get(name) ?? components.get(RootNames.NotFound) ?? NoScreen
}

/** As far as it is known before the wallet has found out whether it opens by itself. */
export function preloadFirstScreen(): Promise<void> {
  return preload([isLocked() ? RootNames.Unlock : RootNames.GetStartedScreen2024])
}

/** What people open next. */
export function preloadSettingsScreen(): Promise<void> {
  return preload([RootNames.Settings])
}

/** They are shown without a moment of emptiness. */
export function preloadDetailScreens(): Promise<void> {
  return preload([RootNames.TokenDetail, RootNames.NftDetail, RootNames.DeFiDetail, RootNames.Scanner])
}

const TESTKITS_SCREENS: readonly RootName[] = [
  RootNames.NewUserGetStarted2024,
  RootNames.DevUIFontShowCase,
  RootNames.DevUIFormShowCase,
  RootNames.DevUIAccountShowCase,
  RootNames.DevUIScreenContainerShowCase,
  RootNames.DevUIDapps,
  RootNames.DevDataSQLite,
]

export async function preloadNonProductionScreens(): Promise<void> {
  if (isNonPublicProductionEnv) await preload(TESTKITS_SCREENS)
}
