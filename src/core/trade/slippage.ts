/** Slippage is a percentage held as decimal text: "0.1" is 0.1 %. */

import {BigNumber} from 'bignumber.js'
import {ALLOWED_NUMBIC_INPUT, formatSpeicalAmount} from '@/core/foundation/format/amounts'

export type TradeType = 'swap' | 'bridge'

export const SWAP_SLIPPAGE: readonly string[] = ['1', '5']
export const BRIDGE_SLIPPAGE: readonly string[] = ['0.5', '1']

/** Below `low` and above `high` the form warns. Nothing above `cap` is ever in effect, whoever names it. */
export const SLIPPAGE_RULES = {
  swap: {presets: SWAP_SLIPPAGE, fallback: '0.1', low: 0.1, high: 10, cap: 50},
  bridge: {presets: BRIDGE_SLIPPAGE, fallback: '1', low: 0.2, high: 3, cap: 10},
} as const

/** What a form holds of its slippage. */
export interface SlippageStore {
  slippage: string
  setSlippage: (percent: string) => void
  autoSlippage: boolean
  setAutoSlippage: (isAuto: boolean) => void
  isCustomSlippage: boolean
  setIsCustomSlippage: (isCustom: boolean) => void
}

export interface Slippage extends SlippageStore {
  /** In effect: always a number. */
  slippage: string
  /** As it stands in the field, which may be empty or half typed. */
  slippageState: string
  isSlippageLow: boolean
  isSlippageHigh: boolean
}

export function slippageOf(type: TradeType, store: SlippageStore): Slippage {
  const {presets, fallback, low, high} = SLIPPAGE_RULES[type]
  const text = atMostCap(type, store.slippage)
  const isNumber = ALLOWED_NUMBIC_INPUT.test(text) && /\d/.test(text)
  return {
    ...store,
    slippageState: text,
    slippage: isNumber ? text : fallback,
    isSlippageLow: isNumber && Number(text) < low,
    isSlippageHigh: isNumber && Number(text) > high,
    // A value that is no preset shows as the person's own, wherever it came from.
    isCustomSlippage: !store.autoSlippage && (store.isCustomSlippage || !presets.includes(text)),
  }
}

export function setSlippageMode(store: SlippageStore, mode: 'auto' | 'chosen' | 'custom') {
  store.setAutoSlippage(mode === 'auto')
  store.setIsCustomSlippage(mode === 'custom')
}

/** Takes a value that was offered: a preset or a recommendation. */
export function chooseSlippage(store: SlippageStore, percent: string) {
  setSlippageMode(store, 'chosen')
  store.setSlippage(percent)
}

/** What the field holds after a keystroke. Nothing for a text that it refuses. */
export function typedSlippage(type: TradeType, typed: string): string | undefined {
  const text = formatSpeicalAmount(typed)
  if (!ALLOWED_NUMBIC_INPUT.test(text)) return undefined
  return atMostCap(type, text)
}

/** What the remote API suggests as a fraction. Nothing if that is no slippage. */
export function suggestedPercent(type: TradeType, fraction: number | null | undefined): string | undefined {
  const percent = new BigNumber(fraction || 0).shiftedBy(2)
  return percent.gt(0) ? atMostCap(type, percent.toFixed()) : undefined
}

function atMostCap(type: TradeType, percent: string): string {
  const {cap} = SLIPPAGE_RULES[type]
  return Number(percent) > cap ? String(cap) : percent
}

/** Of an amount that a form has shown, what must arrive at least. A high slippage, a fraction, does not lower that further. */
export function leastOf(type: TradeType, shown: number, slippage: number): number {
  return shown * (1 - Math.min(slippage, SLIPPAGE_RULES[type].high / 100))
}

export function getSwapAutoSlippageValue(isStablePair: boolean): string {
  return isStablePair ? '0.1' : '3'
}
