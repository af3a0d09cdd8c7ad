import {GAS_NOT_ENOUGH, type GasNonceCheckIssue} from '@/core/gas/checkGasAndNonce'
import type {GasPayment} from './GasPayment'

export interface SignConditions {
  /** The request is not ready to be signed. */
  disabledProcess: boolean
  hasUnProcessSecurityResult?: boolean | undefined
  /** Why this account cannot sign it at all. */
  cantProcessReason?: string | undefined
  checkErrors?: readonly GasNonceCheckIssue[] | undefined
  gasPayment?: Pick<GasPayment, 'gasMethod' | 'useGasLess' | 'gasAccountCanPay'> | undefined
}

/** Whether Sign is disabled, and what a press on it then says. Another payer waives the balance check and nothing else. */
export function signButtonState(conditions: SignConditions) {
  const {disabledProcess, hasUnProcessSecurityResult, cantProcessReason, checkErrors = [], gasPayment} = conditions
  const usesGasAccount = gasPayment?.gasMethod === 'gasAccount'
  const isPaidFor = usesGasAccount ? gasPayment.gasAccountCanPay : gasPayment?.useGasLess
  const forbidden = checkErrors.filter(
    ({level, code}) => level === 'forbidden' && !(isPaidFor && code === GAS_NOT_ENOUGH),
  )
  const isForbidden = Boolean(cantProcessReason) || forbidden.length > 0
  // Where there are offers, they say already that the balance is short.
  const told = forbidden.find(({code}) => !gasPayment || code !== GAS_NOT_ENOUGH)
  return {
    disabledProcess:
      disabledProcess || isForbidden || Boolean(hasUnProcessSecurityResult) || (usesGasAccount && !isPaidFor),
    tooltipContent: cantProcessReason || told?.msg,
  }
}
