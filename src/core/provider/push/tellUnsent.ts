import {readPushFailure} from '@/core/chains/pushFailure'
import {tellLateEnding} from '@/core/foundation/lateEndings'
import {type Translate, t} from '@/i18n'
import {MaybeSentError} from './MaybeSentError'
import {PAYMENT_KINDS, type PaymentKind} from './paymentKinds'

interface Unsent {
  category: PaymentKind | undefined
  /** The approvals before the payment are out. */
  isApproved?: boolean
  /** Absent when nothing was refused: what was not signed yet was stopped. */
  error?: unknown
  /** What the owner of the device that was to sign can do about it. The device's own words are for nobody. */
  hint?: string | undefined
}

export function failedHeadline(category: PaymentKind | undefined, t: Translate): string {
  const kind = category && PAYMENT_KINDS[category]
  return kind
    ? t('page.miniSignFooterBar.failedTo', {action: t(kind.textKey)})
    : t('page.signFooterBar.qrcode.txFailed')
}

/** For a payment that the person has confirmed and left, and that did not go out, or may not have. */
export function tellUnsent({category, isApproved, error, hint}: Unsent) {
  if (error instanceof MaybeSentError) {
    tellLateEnding({title: t('page.signFooterBar.outcomeUnknown'), text: error.message, unconfirmed: error.hash})
    return
  }
  const reason = error === undefined ? t('page.miniSignFooterBar.stopped') : (hint ?? reasonOf(error))
  const text = isApproved ? `${t('page.miniSignFooterBar.onlyApprovalSent')} ${reason}` : reason
  tellLateEnding({title: failedHeadline(category, t), text})
}

function reasonOf(error: unknown): string {
  const {message, retry} = readPushFailure(error)
  // Such a message speaks of a button that tries again.
  return retry ? t('page.signTx.errorRetry.defaultTips') : message
}
