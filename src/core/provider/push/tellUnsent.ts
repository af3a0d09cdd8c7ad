import {readPushFailure} from '@/core/chains/pushFailure'
import {tellLateEnding} from '@/core/foundation/lateEndings'
import {type Translate, t} from '@/i18n'
import {MaybeSentError} from './MaybeSentError'

/** The names of what failed, by the category under which the forms report their transactions. */
const ACTION_KEYS = {
  Send: 'page.home.services.send',
  Swap: 'page.home.services.swap',
  Bridge: 'page.home.services.bridge',
  GasAccount: 'page.gasAccount.deposit',
  Security: 'page.approvals.component.RevokeButton.btnText',
} as const

interface Unsent {
  category: string | undefined
  /** The approvals before the payment are out. */
  isApproved?: boolean
  /** Absent when nothing was refused: what was not signed yet was stopped. */
  error?: unknown
  /** What the owner of the device that was to sign can do about it. The device's own words are for nobody. */
  hint?: string | undefined
}

export function failedHeadline(category: string | undefined, t: Translate): string {
  const actionKey = ACTION_KEYS[category as keyof typeof ACTION_KEYS]
  if (!actionKey) return t('page.signFooterBar.qrcode.txFailed')
  return t('page.miniSignFooterBar.failedTo', {action: t(actionKey)})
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
