import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {t} from '@/i18n'

export const AbortedDirectSubmitErrorCode = 'AbortedDirectSubmitError'

/** The reason with which a request is refused when the person pressed beside its sheet. */
export const PRESS_BACKDROP = 'PRESS_BACKDROP'

const SIMULATE_ERROR = 'SimulateError'

/** A direct submit was confirmed, but could not start. Nothing was signed, and the form stays as it is. */
export class AbortedDirectSubmitError extends Error {
  override name = AbortedDirectSubmitErrorCode
  readonly code = AbortedDirectSubmitErrorCode
}

export function isAbortedDirectSubmitError(error: unknown): error is AbortedDirectSubmitError {
  return error instanceof AbortedDirectSubmitError
}

export class MiniApprovalError extends Error {
  constructor(message: string, {name = 'MiniApprovalError', cause}: {name?: string; cause?: unknown} = {}) {
    super(message, cause === undefined ? undefined : {cause})
    this.name = name
  }
}

export function simulateError(cause: unknown): MiniApprovalError {
  return new MiniApprovalError('Simulate Error', {name: SIMULATE_ERROR, cause})
}

/** Nothing was signed, so the full approval may take over. */
export function isSimulateError(error: unknown): error is MiniApprovalError {
  return error instanceof MiniApprovalError && error.name === SIMULATE_ERROR
}

/**
 * The failure of a transaction that others should have followed. Even if that one may be out, the batch has plainly
 * failed: nobody may take the hash of an approval for that of the payment, or wait for a payment that does not come.
 */
export function failureBeforeLast(error: unknown): unknown {
  if (!(error instanceof MaybeSentError)) return error
  return new MiniApprovalError(t('page.miniSignFooterBar.onlyApprovalSent'), {cause: error})
}
