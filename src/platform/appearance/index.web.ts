import type {AppearanceOverride} from './Appearance'

export type {AppearanceOverride} from './Appearance'

export function overrideAppearance(override: AppearanceOverride): void {
  document.documentElement.style.colorScheme = override === 'system' ? 'light dark' : override
}
