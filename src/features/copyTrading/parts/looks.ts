import type {ThemeStyleContext} from '@/ui/theme/ThemeStyleContext'

type Theme = Pick<ThemeStyleContext, 'colors2024' | 'isLight'>

export const trendColor = ({colors2024}: Theme, change: number) =>
  colors2024[change >= 0 ? 'green-default' : 'red-default']

/** Behind a list of cards. */
export const pageColor = ({colors2024}: Theme) => colors2024['neutral-bg-0'] ?? colors2024['neutral-bg-1']
