import type {ComponentType} from 'react'
import type {ScreenName} from '@/core/foundation/navigation/RootNames'
import {UnlockScreen} from '@/features/lock/UnlockScreen'
import {GetStartedScreen2024} from '@/features/onboarding/getStarted/GetStartedScreen2024'

/** A line is a function so that the screen's file runs only when the screen is first shown. */
export type Screens<Name extends ScreenName> = Record<Name, () => ComponentType>

export type FirstScreenName = 'GetStartedScreen2024' | 'Unlock'

/** The app opens on one of these. All others are in `later/screens.ts`. */
export const firstScreens: Screens<FirstScreenName> = {
  GetStartedScreen2024: () => GetStartedScreen2024,
  Unlock: () => UnlockScreen,
}

export const isFirstScreen = (name: ScreenName): name is FirstScreenName => name in firstScreens
