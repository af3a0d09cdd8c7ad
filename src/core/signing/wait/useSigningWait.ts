import {useEffect, useRef, useState} from 'react'
import {notificationService} from '@/core/container'
import type {SignOutcome} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {emitSignComponentAmounted} from '@/core/keyring/apis/signEvent'
import {setRetryTxType} from '@/core/provider/transaction/txRetryState'
import {t} from '@/i18n'
import {useApproval, useOwnApproval, WAIT_CANCELLED} from '../approval/useApproval'
import {explainFailure, type Failure} from './explainFailure'
import {type HandOver, readHandOver} from './readHandOver'
import {countSignText, networkTypeOf, reportSignTransaction} from './signingReports'

export type SigningProgress = {status: 'SENDING'} | ({status: 'FAILED'} & Failure) | {status: 'RESOLVED'; data: unknown}

/** Sets off the signature that the screen's own approval waits for, follows it, and hands its result back. */
export function useSigningWait() {
  const approval = useOwnApproval()
  const {id} = approval
  const [, resolveApproval, rejectApproval] = useApproval()
  const [handOver] = useState(() => readHandOver(approval))
  const [progress, setProgress] = useState(() => firstProgress(handOver))
  const retried = useRef<SigningProgress>(undefined)

  useEffect(() => {
    if (lacksExplanation(handOver)) return
    reportStart(handOver)
    // The request reports only through the bus, so the listeners come before the signal that lets it sign.
    const stopListening = onOutcome(id, outcome => void progressAfter(outcome, handOver).then(setProgress))
    emitSignComponentAmounted(id)
    return stopListening
  }, [id, handOver])

  // The state tells a second tap only after the next draw.
  const openFailure = () => (progress.status === 'FAILED' && retried.current !== progress ? progress : undefined)

  /** Tells whether another try has begun. Each failure gives one at most. */
  function retry(): boolean {
    const kind = openFailure()?.retryUpdateType
    // The function that runs the request again belongs to whichever approval is current.
    if (!kind || notificationService.currentApproval?.id !== id) return false
    retried.current = progress
    setProgress({status: 'SENDING'})
    setRetryTxType(kind)
    notificationService.callCurrentRequestDeferFn(true)
    emitSignComponentAmounted(id)
    return true
  }

  return {
    progress,
    /** Leaving now would look like a cancellation, but could not stop the payment. */
    mustStay: handOver.tx !== undefined && progress.status !== 'FAILED',
    retry,
    finish: () => progress.status === 'RESOLVED' && resolveApproval(progress.data),
    cancel: () => openFailure() && rejectApproval(WAIT_CANCELLED),
  }
}

/** Only on a custom network is a transaction signed without one. */
function lacksExplanation({tx, explain, chain}: HandOver): boolean {
  return Boolean(tx && !explain && chain && !chain.isTestnet)
}

function firstProgress(handOver: HandOver): SigningProgress {
  if (!lacksExplanation(handOver)) return {status: 'SENDING'}
  return {status: 'FAILED', description: t('page.signFooterBar.qrcode.failedToGetExplain'), retryUpdateType: false}
}

function reportStart({account, tx, chain, explain, $ctx, signTextMethod}: HandOver) {
  if (!account) return
  if (!tx) countSignText('startSignText', account, signTextMethod)
  else if (chain) reportSignTransaction({account, chain, explain, $ctx})
}

/** Hears how each try for one approval has ended. Gives the function that stops listening. */
function onOutcome(approvalId: string, hear: (outcome: SignOutcome) => void) {
  const onFinished = (outcome: SignOutcome, forId?: string) => {
    if (forId === approvalId) hear(outcome)
  }
  const onKeyringFailed = (errorMsg: string, forId?: string) => onFinished({success: false, errorMsg}, forId)
  eventBus.on(EVENTS.SIGN_FINISHED, onFinished).on(EVENTS.COMMON_HARDWARE.REJECTED, onKeyringFailed)
  return () => {
    eventBus.off(EVENTS.SIGN_FINISHED, onFinished).off(EVENTS.COMMON_HARDWARE.REJECTED, onKeyringFailed)
  }
}

async function progressAfter(outcome: SignOutcome, {tx, chain}: HandOver): Promise<SigningProgress> {
  if (outcome.success) {
    void matomoRequestEvent({category: 'Transaction', action: 'Submit', label: networkTypeOf(chain)})
    return {status: 'RESOLVED', data: outcome.data}
  }
  const {errorMsg, maybeSentHash} = outcome
  if (maybeSentHash) return {status: 'FAILED', description: errorMsg, retryUpdateType: false, isUnknown: true}
  return {status: 'FAILED', ...(await explainFailure(errorMsg, tx))}
}
