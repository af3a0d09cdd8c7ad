import {BigNumber} from 'bignumber.js'

/** Rounded to a whole number, as 0x-hex. */
export function toQuantity(value: BigNumber.Value): string {
  const whole = new BigNumber(value).integerValue(BigNumber.ROUND_HALF_UP)
  if (!whole.isFinite() || whole.lt(0)) throw new Error(`${value} is not a quantity`)
  return `0x${whole.toString(16)}`
}

/** Whole native tokens. Gas is counted with 18 decimals on every chain. */
export function weiToTokens(wei: BigNumber.Value): BigNumber {
  return new BigNumber(wei).shiftedBy(-18)
}

/** As a plain decimal, never with an exponent. */
export function weiToGwei(wei: BigNumber.Value): string {
  return new BigNumber(wei).shiftedBy(-9).toFixed()
}

/** Whole wei. Nothing for a text that is not a price, such as "" or a lone ".". */
export function gweiToWei(gwei: string): number | undefined {
  const wei = new BigNumber(gwei).shiftedBy(9).integerValue(BigNumber.ROUND_HALF_UP).toNumber()
  return Number.isFinite(wei) && wei >= 0 ? wei : undefined
}
