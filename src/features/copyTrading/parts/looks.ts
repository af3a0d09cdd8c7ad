import type {ThemeStyleContext} from '@/ui/theme/ThemeStyleContext'

type Theme = Pick<ThemeStyleContext, 'colors2024' | 'isLight'>

/** Grey for a change that is not known. */
export function trendColor({colors2024}: Theme, change: number | undefined) {
  if (change === undefined) return colors2024['neutral-foot']
  return colors2024[change >= 0 ? 'green-default' : 'red-default']
}

/** Behind a list of cards. */
export const pageColor = ({colors2024}: Theme) => colors2024['neutral-bg-0'] ?? colors2024['neutral-bg-1']
