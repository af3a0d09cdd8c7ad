import type {GasExplainResult} from '@/core/gas/explainGas'
import {t} from '@/i18n'

export const FailedCode = {
  GasNotEnough: 'GasNotEnough',
  GasTooHigh: 'GasTooHigh',
  SubmitTxFailed: 'SubmitTxFailed',
  DefaultFailed: 'DefaultFailed',
  SimulationFailed: 'SimulationFailed',
  UserRejected: 'UserRejected',
} as const

export type FailedCode = keyof typeof FailedCode

/** The transaction had no effect: it was refused, its push failed, or it was mined and reverted. */
export class SendTransactionFailure extends Error {
  readonly gasCost: GasExplainResult | undefined

  constructor(
    override readonly name: FailedCode,
    {message = name, gasCost}: {message?: string; gasCost?: GasExplainResult} = {},
  ) {
    super(message)
    this.gasCost = gasCost
  }
}

/** The transaction is out, but the wait for its block has ended. It must not be sent again. */
export class StillPendingError extends Error {
  override name = 'StillPendingError'

  constructor(readonly hash: string) {
    super(t('page.miniSignFooterBar.stillPending'))
  }
}
