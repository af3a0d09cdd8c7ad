import type {ThemeStyleContext} from './ThemeStyleContext'

/** A card in a list is lighter than its page, in both themes. */
export function cardColor({colors2024, isLight}: Pick<ThemeStyleContext, 'colors2024' | 'isLight'>): string {
  return colors2024[isLight ? 'neutral-bg-1' : 'neutral-bg-2']
}
