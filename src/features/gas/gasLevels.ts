import {weiToGwei} from '@/core/gas/units'
import type {TextKey} from '@/i18n'

/** The levels that are known. Screens show their translated labels. */
export const GAS_LEVEL_TEXT = {
  $unknown: 'Unknown',
  slow: 'Standard',
  normal: 'Fast',
  fast: 'Instant',
  custom: 'Custom',
} as const

export function getGasLevelI18nKey(level: string): TextKey {
  return `page.sendToken.GasSelector.level.${isKnown(level) ? level : '$unknown'}`
}

function isKnown(level: string): level is keyof typeof GAS_LEVEL_TEXT {
  return Object.keys(GAS_LEVEL_TEXT).includes(level)
}

/** A price for a list, cut after eight characters. Only decimals are ever cut off. */
export function shortGweiText(wei: number): string {
  const gwei = weiToGwei(wei)
  const [whole = ''] = gwei.split('.')
  return `${whole.length >= 7 ? whole : gwei.slice(0, 8)} Gwei`
}
