import {BigNumber} from 'bignumber.js'
import {stringToHex} from 'viem/utils'

export interface InputDataView {
  /** There is something to show. */
  withInputData: boolean
  currentIsHex: boolean
  currentData: string
  hexData: string
  utf8Data: string
}

const NOTHING: InputDataView = {withInputData: false, currentIsHex: false, currentData: '', hexData: '', utf8Data: ''}

/** A message that travels with a transfer, given as text or as 0x-hex, in both forms. */
export function formatTxInputDataOnERC20(input: string): InputDataView {
  if (!input) return NOTHING
  const currentIsHex = /^0x[0-9a-fA-F]*$/.test(input)
  const text = currentIsHex ? readUtf8(input) : input
  if (!text) return {...NOTHING, currentIsHex}
  const hexData = currentIsHex ? input : stringToHex(input)
  return {withInputData: true, currentIsHex, currentData: text, hexData, utf8Data: text}
}

/** Nothing for bytes that are not text. Unlike a phone's `TextDecoder`, `decodeURIComponent` always refuses them. */
function readUtf8(hex: string): string | undefined {
  try {
    return decodeURIComponent(hex.slice(2).replace(/..?/g, '%$&'))
  } catch {
    return undefined
  }
}

/** A decoded call in one line: "transfer(arg0=0x…, arg1=5)". */
export function formatTxExplainAbiData(call?: {func?: string; params?: readonly unknown[]} | null): string {
  const params = call?.params?.map((value, index) => `arg${index}=${formatNumberArg(value)}`) ?? []
  return `${call?.func ?? ''}(${params.join(', ')})`
}

function formatNumberArg(value: unknown): string {
  return typeof value === 'number' ? new BigNumber(value).toFixed(0, BigNumber.ROUND_HALF_UP) : String(value)
}
