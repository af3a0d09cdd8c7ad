import {roundedFont} from '@/ui/theme/fontFaces'
import type {ThemeStyleContext} from '@/ui/theme/ThemeStyleContext'

/** Smaller changes count as none. */
const LEAST_CHANGE = 0.00001

/** The text of a day's change of price, which comes as a fraction. `trend` names its style in `changeStyles`. */
export function priceChange(fraction: number | null | undefined) {
  const change = Number(fraction) || 0
  if (Math.abs(change) < LEAST_CHANGE) return {text: '0%', trend: 'flat'} as const
  return {text: `${change > 0 ? '+' : ''}${(change * 100).toFixed(2)}%`, trend: change > 0 ? 'gain' : 'loss'} as const
}

export function changeStyles({colors2024}: ThemeStyleContext) {
  const font = roundedFont(14, '500', 18)
  return {
    flat: {...font, color: colors2024['neutral-secondary']},
    gain: {...font, color: colors2024['green-default']},
    loss: {...font, color: colors2024['red-default']},
  }
}
