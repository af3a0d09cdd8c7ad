import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {notificationService} from '@/core/container'
import type {SignOutcome} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {emitSignComponentAmounted} from '@/core/keyring/apis/signEvent'
import {adjustForRetry, type Retry} from '@/core/provider/transaction/txRetry'
import {t} from '@/i18n'
import {useApproval, useOwnApproval, WAIT_CANCELLED} from '../approval/useApproval'
import {explainFailure, type Failure} from './explainFailure'
import {cancelSigning, followDevice} from './followDevice'
import {type HandOver, readHandOver} from './readHandOver'
import {countSignText, networkTypeOf, reportSignTransaction} from './signingReports'

/** "WAITING": for a hardware wallet, and nothing has left the phone. `isRejected`: that device did not sign. */
export type SigningProgress =
  | {status: 'WAITING' | 'SENDING'}
  | ({status: 'FAILED'; isRejected?: boolean} & Failure)
  | {status: 'RESOLVED'; data: unknown}

type Outcome = SignOutcome & {isOfKeyring?: boolean}

/**
 * Sets off the signature that the screen's own approval waits for, follows it, and hands its result back. `device` is
 * the hardware wallet that signs, if one does.
 */
export function useSigningWait(device?: DeviceKind) {
  const approval = useOwnApproval()
  const {id, signingTxId} = approval
  const [, resolveApproval, rejectApproval] = useApproval()
  const [handOver] = useState(() => readHandOver(approval))
  const [progress, setProgress] = useState(() => firstProgress(handOver, device))
  const retried = useRef<SigningProgress>(undefined)
  const isAskingAgain = useRef(false)
  const tried = useRef(handOver.tx)

  function runAgain(retry: Retry) {
    if (tried.current) tried.current = adjustForRetry(tried.current, retry)
    setProgress(underWay(device))
    approval.data.signAgain?.(retry)
    emitSignComponentAmounted(id)
  }

  // Nothing is signed behind another approval's screen.
  const isCurrent = () => notificationService.currentApproval?.id === id

  const hear = useEffectEvent((outcome: Outcome) => {
    const wasWithdrawn = isAskingAgain.current && !outcome.success
    isAskingAgain.current = false
    if (wasWithdrawn && isCurrent()) runAgain({retryUpdateType: 'origin'})
    else void progressAfter(outcome, {...handOver, tx: tried.current}, device).then(setProgress)
  })

  useEffect(
    () => device && followDevice(device, {id, signingTxId}, () => setProgress({status: 'SENDING'})),
    [device, id, signingTxId],
  )

  useEffect(() => {
    if (lacksExplanation(handOver)) return
    reportStart(handOver)
    // The request reports only through the bus, so the listeners come before the signal that lets it sign.
    const stopListening = onOutcome(id, outcome => hear(outcome))
    emitSignComponentAmounted(id)
    return stopListening
  }, [id, handOver])

  // The state tells a second tap only after the next draw.
  const openFailure = () => (progress.status === 'FAILED' && retried.current !== progress ? progress : undefined)

  /** Tells whether another try has begun. Each failure gives one at most. */
  function retry(): boolean {
    if (!isCurrent()) return false
    if (device && progress.status === 'WAITING') return askAgain(device)
    const failure = openFailure()
    if (!failure?.retryUpdateType) return false
    retried.current = failure
    runAgain(failure)
    return true
  }

  /** Two tries at once could both be signed and sent. So the open one is made to fail, and the next follows that. */
  function askAgain(device: DeviceKind): boolean {
    if (!cancelSigning(device)) return false
    isAskingAgain.current = true
    return true
  }

  return {
    progress,
    isMessage: handOver.isMessage,
    missingConfirmations: handOver.missingConfirmations,
    /** Leaving now would look like a cancellation, but could not stop the payment. */
    mustStay: handOver.tx !== undefined && (progress.status === 'SENDING' || progress.status === 'RESOLVED'),
    retry,
    finish: () => progress.status === 'RESOLVED' && resolveApproval(progress.data),
    cancel: () => openFailure() && rejectApproval(WAIT_CANCELLED),
  }
}

/** Only on a custom network is a transaction signed without one. */
function lacksExplanation({tx, explain, chain}: HandOver): boolean {
  return Boolean(tx && !explain && chain && !chain.isTestnet)
}

/** A key on the phone signs at once. */
function underWay(device: DeviceKind | undefined): SigningProgress {
  return {status: device ? 'WAITING' : 'SENDING'}
}

function firstProgress(handOver: HandOver, device: DeviceKind | undefined): SigningProgress {
  if (!lacksExplanation(handOver)) return underWay(device)
  return {status: 'FAILED', description: t('page.signFooterBar.qrcode.failedToGetExplain'), retryUpdateType: false}
}

function reportStart({account, tx, chain, explain, $ctx, signTextMethod}: HandOver) {
  if (!account) return
  if (!tx) countSignText('startSignText', account, signTextMethod)
  else if (chain) reportSignTransaction({account, chain, explain, $ctx})
}

/** Hears how each try for one approval has ended. Gives the function that stops listening. */
function onOutcome(approvalId: string, hear: (outcome: Outcome) => void) {
  const onFinished = (outcome: Outcome, forId?: string) => {
    if (forId === approvalId) hear(outcome)
  }
  const onKeyringFailed = (errorMsg: string, forId?: string) =>
    onFinished({success: false, errorMsg, isOfKeyring: true}, forId)
  eventBus.on(EVENTS.SIGN_FINISHED, onFinished).on(EVENTS.COMMON_HARDWARE.REJECTED, onKeyringFailed)
  return () => {
    eventBus.off(EVENTS.SIGN_FINISHED, onFinished).off(EVENTS.COMMON_HARDWARE.REJECTED, onKeyringFailed)
  }
}

async function progressAfter(outcome: Outcome, handOver: HandOver, device?: DeviceKind): Promise<SigningProgress> {
  const {tx, chain, isMessage} = handOver
  if (outcome.success) {
    void matomoRequestEvent({category: 'Transaction', action: 'Submit', label: device?.type ?? networkTypeOf(chain)})
    return {status: 'RESOLVED', data: outcome.data}
  }
  const {errorMsg, maybeSentHash} = outcome
  if (maybeSentHash) return {status: 'FAILED', description: errorMsg, retryUpdateType: false, isUnknown: true}
  const hint = device?.hintFor?.(errorMsg, isMessage)
  const explained = hint ? await explainFailure(hint, undefined) : await explainFailure(errorMsg, tx)
  const offersRetry = explained.retryUpdateType || !device?.alwaysOffersRetry
  const failure = offersRetry ? explained : {...explained, retryUpdateType: 'origin' as const}
  return {status: 'FAILED', isRejected: Boolean(device && outcome.isOfKeyring), ...failure}
}
