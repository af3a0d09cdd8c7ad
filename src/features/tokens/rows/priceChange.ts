import {formatPercentage, LEAST_CHANGE} from '@/core/portfolio/display/formatPercentage'
import {roundedFont} from '@/ui/theme/fontFaces'
import type {ThemeStyleContext} from '@/ui/theme/ThemeStyleContext'

/**
 * The text of a day's change of price, which comes as a fraction. `trend` names its style in `changeStyles`.
 * Null is the server's way to say that there was no change; a missing figure says nothing.
 */
export function priceChange(fraction: number | null | undefined) {
  if (fraction === undefined) return {text: '-', trend: 'flat'} as const
  const change = Number(fraction) || 0
  const direction = change > 0 ? 'gain' : 'loss'
  return {text: formatPercentage(change), trend: Math.abs(change) < LEAST_CHANGE ? 'flat' : direction} as const
}

export function changeStyles({colors2024}: ThemeStyleContext) {
  const font = roundedFont(14, '500', 18)
  return {
    flat: {...font, color: colors2024['neutral-secondary']},
    gain: {...font, color: colors2024['green-default']},
    loss: {...font, color: colors2024['red-default']},
  }
}
