import {BigNumber} from 'bignumber.js'
import {ALLOWED_NUMBIC_INPUT, formatSpeicalAmount} from '@/core/foundation/format/amounts'

/** Give a bound as text where a number would lose digits. */
export interface Bounds {
  min?: number | string
  max?: number | string
}

/** What a numeric field makes of a typed or pasted text. Nothing when it refuses the text. */
export function acceptNumericText(typed: string, bounds: Bounds): string | undefined {
  const text = formatSpeicalAmount(typed)
  return ALLOWED_NUMBIC_INPUT.test(text) ? clampNumericText(text, bounds) : undefined
}

/** A text within the bounds stays as it is written. One without a digit counts as 0. */
export function clampNumericText(text: string, {min, max}: Bounds): string {
  const number = new BigNumber(/\d/.test(text) ? text : 0)
  if (min !== undefined && number.lt(min)) return new BigNumber(min).toFixed()
  if (max !== undefined && number.gt(max)) return new BigNumber(max).toFixed()
  return text
}
