import type {AppearanceOverride} from './Appearance'

export type {AppearanceOverride} from './Appearance'

export function overrideAppearance(_override: AppearanceOverride): void {}
