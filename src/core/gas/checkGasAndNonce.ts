/*
 * Compares the chosen gas limit, the balance and the nonce of a transaction with what the wallet
 * knows, and turns each mismatch into an issue with a code, a translated message and mostly a
 * level. The three checks are independent and return one issue at most. Limits and nonces not
 * known yet become NaN, and since comparisons with NaN are false, they raise nothing.
 */
import {BigNumber} from 'bignumber.js'
import {DEFAULT_GAS_LIMIT_RATIO, MINIMUM_GAS_LIMIT} from '@/core/foundation/config/gasConstants'
import {isNonceFarAhead} from '@/core/provider/transaction/isNonceFarAhead'
import {type TextKey, t} from '@/i18n'
import {weiToTokens} from './units'

export const GAS_NOT_ENOUGH = 3001
export const NONCE_FAR_AHEAD = 3007

export interface GasNonceCheckIssue {
  code: 3001 | 3003 | 3004 | 3005 | 3006 | 3007
  msg: string
  /** Only "forbidden" keeps a transaction from being signed. */
  level?: 'forbidden' | 'danger' | 'warn'
}

/** A number, decimal text or 0x-hex. What is not known yet is "", and raises nothing. */
type Quantity = number | string

export interface GasCheckInput {
  recommendGasLimit: Quantity
  recommendGasLimitRatio: number
  recommendNonce: Quantity
  /** The lower of `recommendNonce` and the next nonce that the simulation tells of. One of them may be wrong. */
  expectedNonce: Quantity
  tx: {value?: string | undefined}
  gasLimit: Quantity
  nonce: Quantity
  /**
   * In whole coins, not wei, unlike the balance below.
   */
  gasExplainResponse: {maxGasCostAmount: BigNumber.Value}
  /** Wei. */
  nativeTokenBalance: Quantity
  isCancel?: boolean | undefined
  isSpeedUp?: boolean | undefined
}

/** Screens rely on the order: gas limit, balance, nonce. */
export function checkGasAndNonce(input: GasCheckInput): GasNonceCheckIssue[] {
  // A check without an issue gives undefined, which becomes an empty list and vanishes in the
  // flattening.
  return [checkGasLimit, checkBalance, checkNonce].flatMap(check => check(input) ?? [])
}

/**
 * With an estimate of 100,000 and the default ratio, 99,999 gives 3005, 100,000 nothing, 149,999
 * gives 3004 and 150,000 nothing. With another ratio, only a limit below the estimate gives 3004.
 */
function checkGasLimit({gasLimit, recommendGasLimit, recommendGasLimitRatio: ratio}: GasCheckInput) {
  const limit = new BigNumber(gasLimit)
  const estimate = new BigNumber(recommendGasLimit)
  if (limit.lt(MINIMUM_GAS_LIMIT)) return issue(3006, 'forbidden', 'page.signTx.gasLimitNotEnough')
  if (!limit.lt(estimate.times(ratio))) return undefined

  const isDefaultRatio = ratio === DEFAULT_GAS_LIMIT_RATIO
  if (isDefaultRatio && limit.lt(estimate)) return issue(3005, 'danger', 'page.signTx.gasLimitLessThanGasUsed')
  const isLow = isDefaultRatio ? limit.gt(estimate) : limit.lt(estimate)
  return isLow ? issue(3004, 'warn', 'page.signTx.gasLimitLessThanExpect') : undefined
}

function checkBalance({tx, gasExplainResponse, nativeTokenBalance}: GasCheckInput) {
  const value = weiToTokens(tx.value ?? 0)
  // A value such as "0x" parses as NaN. Left in the sum, it would make the comparison below false
  // and hide a shortage, so it counts as 0.
  const needed = new BigNumber(gasExplainResponse.maxGasCostAmount).plus(value.isNaN() ? 0 : value)
  const isShort = needed.gt(weiToTokens(nativeTokenBalance))
  return isShort ? issue(GAS_NOT_ENOUGH, 'forbidden', 'page.signTx.nativeTokenNotEngouthForGas') : undefined
}

function checkNonce(input: GasCheckInput): GasNonceCheckIssue | undefined {
  const {nonce, recommendNonce, expectedNonce, isCancel, isSpeedUp} = input
  // A replacement has to reuse the nonce of a pending transaction, so a low one is intended.
  if (isCancel || isSpeedUp) return undefined
  const lowest = new BigNumber(recommendNonce)
  // `toFixed` writes the nonce in decimal: "0x1a" is shown as 26.
  if (lowest.gt(nonce)) return {code: 3003, msg: t('page.signTx.nonceLowerThanExpect', [lowest.toFixed()])}
  if (!isNonceFarAhead(input)) return undefined
  const msg = t('page.signTx.nonceFarAhead', {nonce: Number(nonce), next: Number(expectedNonce)})
  return {code: NONCE_FAR_AHEAD, level: 'danger', msg}
}

function issue(code: GasNonceCheckIssue['code'], level: GasNonceCheckIssue['level'], key: TextKey): GasNonceCheckIssue {
  return {code, msg: t(key), level}
}
