import {Appearance} from 'react-native'
import type {AppearanceOverride} from './Appearance'

export type {AppearanceOverride} from './Appearance'

export function overrideAppearance(override: AppearanceOverride): void {
  Appearance.setColorScheme(override === 'system' ? 'unspecified' : override)
}
