import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {calcMaxPriorityFee, type GasChange} from './fees'
import {gweiToWei, weiToGwei} from './units'

/** Digits with at most one point, not beginning with two zeros. */
export const INPUT_NUMBER_RE = /^(?!00)\d*\.?\d*$/

/** "007" becomes "7", ".5" becomes "0.5". */
export function filterNumber(text = ''): string {
  return text.replace(/^0+(?=\d)/, '').replace(/^\./, '0.')
}

/** What a person has entered in the gas sheet and not confirmed yet. The texts are in Gwei. */
interface GasForm {
  isSelectCustom: boolean
  /** The last level that was chosen. A custom price takes over its tip. */
  level: GasLevel
  customGas: string
  /** In place of the level's own tip. One that is not `isKept` lasts only until the price changes. */
  fee?: {text: string; isKept: boolean} | undefined
}

/** The custom level, once it has a price of the person's or the app's. */
export function pricedCustomLevel(gasList: readonly GasLevel[], selectedGas: GasLevel): GasLevel | undefined {
  return [selectedGas, ...gasList].find(gas => gas.level === 'custom' && (gas === selectedGas || gas.price > 0))
}

/** The sheet opens on the custom card: the other levels are in the menu. */
export function openGasForm(gasList: readonly GasLevel[], selectedGas: GasChange): GasForm {
  const custom = pricedCustomLevel(gasList, selectedGas)
  const {maxPriorityFee} = selectedGas
  const hasOwnFee = maxPriorityFee > 0 && maxPriorityFee !== calcMaxPriorityFee(selectedGas)
  return {
    isSelectCustom: true,
    level: selectedGas,
    customGas: custom ? weiToGwei(custom.price) : '',
    fee: hasOwnFee ? {text: weiToGwei(maxPriorityFee), isKept: true} : undefined,
  }
}

export function chooseCard(form: GasForm, level: GasLevel): GasForm {
  if (level.level !== 'custom') return {...form, isSelectCustom: false, level, fee: keptFee(form)}
  return form.isSelectCustom ? form : {...form, isSelectCustom: true, fee: keptFee(form)}
}

export function typeCustomGas(form: GasForm, typed: string): GasForm {
  const customGas = accepted(typed)
  return customGas === undefined ? form : {...form, isSelectCustom: true, customGas, fee: keptFee(form)}
}

/** The tip is part of the price, so it cannot be more. */
export function typeFee(form: GasForm, typed: string): GasForm {
  const text = accepted(typed)
  const level = chosenLevel(form)
  if (text === undefined || !level) return form
  if (isAbove(text, level.price)) return {...form, fee: {text: weiToGwei(level.price), isKept: false}}
  return {...form, fee: {text, isKept: text !== ''}}
}

/** What the field of the tip shows. */
export function feeText(form: GasForm): string {
  const level = chosenLevel(form)
  if (!level) return form.fee?.text ?? ''
  if (!form.fee) return weiToGwei(calcMaxPriorityFee(level))
  return isAbove(form.fee.text, level.price) ? weiToGwei(level.price) : form.fee.text
}

/** What Confirm would report. Nothing while the custom card has no price. */
export function gasChangeOf(form: GasForm): GasChange | undefined {
  const level = chosenLevel(form)
  return level && {...level, maxPriorityFee: gweiToWei(feeText(form)) ?? 0}
}

function chosenLevel({isSelectCustom, level, customGas}: GasForm): GasLevel | undefined {
  if (!isSelectCustom) return level
  const price = gweiToWei(customGas)
  return price === undefined ? undefined : {...level, level: 'custom', price, front_tx_count: 0}
}

function keptFee({fee}: GasForm) {
  return fee?.isKept ? fee : undefined
}

function isAbove(gwei: string, wei: number): boolean {
  return (gweiToWei(gwei) ?? 0) > wei
}

/** Many keyboards have only a comma for the point. */
function accepted(typed: string): string | undefined {
  const text = formatSpeicalAmount(typed)
  return INPUT_NUMBER_RE.test(text) ? filterNumber(text) : undefined
}
