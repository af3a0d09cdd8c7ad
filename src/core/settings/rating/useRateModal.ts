/*
 * Runs the rating dialog on one shared atom, so components that call the hook see the same stars,
 * text and submitting flag. Toggling the dialog resets that state. A low rating is then written
 * out as text, posted and, once delivered, reported to analytics; a higher one is not sent, and
 * the store page opens through a call of its own.
 */
import {useAtom} from 'jotai'
import {openapi} from '@/core/foundation/api/openapi'
import {APP_URLS} from '@/core/foundation/config/constants'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {reportError} from '@/platform/crashReports'
import {makeFeedbackText} from './feedbackText'
import {useExposureRateGuide} from './rateGuide'
import {
  asksForFeedback,
  CLOSED_RATE_MODAL,
  coerceStar,
  FEEDBACK_LEN_LIMIT,
  MAX_STAR,
  type RateModalState,
  rateModalStateAtom,
} from './rateModalState'

interface ToggleOptions {
  starCountOnOpen?: number
  /** The invitation never shows again. */
  disableExposureOnClose?: boolean
}

interface RateDetails {
  userStar?: number
  totalBalanceText: string
}

export function sendRateEvent(action: string, stars?: number) {
  void matomoRequestEvent({category: 'Rate Ferno', action, label: stars?.toString()})
}

export function useRateModal() {
  const [state, setState] = useAtom(rateModalStateAtom)
  const {disableExposureRateGuide} = useExposureRateGuide()
  // Merges into the latest state, not that of this render, so text typed during a request survives
  // when `isSubmitting` is cleared.
  const change = (fields: Partial<RateModalState>) => setState(latest => ({...latest, ...fields}))

  function toggleShowRateModal(wanted?: boolean, {starCountOnOpen = 0, disableExposureOnClose}: ToggleOptions = {}) {
    const visible = wanted ?? !state.visible
    if (!visible && disableExposureOnClose) disableExposureRateGuide()
    // Zero stars count as no choice: opening with 3.7 gives 3, while 0.5 is floored to 0 and so
    // becomes 5, as does a missing count.
    setState({...CLOSED_RATE_MODAL, visible, userStar: (visible && coerceStar(starCountOnOpen)) || MAX_STAR})
  }

  /** Sends the feedback of a low rating. Rejects when it was not delivered, and the text stays. */
  async function pushRateDetails({userStar: given, totalBalanceText}: RateDetails) {
    // `state` is that of the last render, so a caller that has just changed the stars can pass the
    // new number.
    const userStar = given ?? state.userStar
    if (!asksForFeedback(userStar)) return
    change({isSubmitting: true})
    await sendFeedback({...state, userStar}, totalBalanceText).finally(() => change({isSubmitting: false}))
  }

  function openAppRateUrl() {
    sendRateEvent('Rate_JumpAppStore', state.userStar)
    void openExternalUrl(APP_URLS.RATE_URL || APP_URLS.STORE_URL)
  }

  return {
    rateModalShown: state.visible,
    userStar: state.userStar,
    userFeedback: state.userFeedback,
    feedbackOverLimit: state.userFeedback.length >= FEEDBACK_LEN_LIMIT,
    isSubmitting: state.isSubmitting,
    // 300 characters are accepted. The 301st sets `feedbackOverLimit`, and what follows it is cut.
    onChangeFeedback: (text: string) => change({userFeedback: text.slice(0, FEEDBACK_LEN_LIMIT)}),
    toggleShowRateModal,
    pushRateDetails,
    openAppRateUrl,
  }
}

async function sendFeedback(rateModalState: RateModalState, totalBalanceText: string) {
  const text = makeFeedbackText({...rateModalState, totalBalanceText})
  try {
    await openapi.submitFeedback({text, usage: 'rating'})
  } catch (error) {
    reportError(error, {rateModalState, feedbackContent: text})
    // Thrown again so that `pushRateDetails` rejects and the event below is sent for delivered
    // feedback only.
    throw error
  }
  sendRateEvent('Rate_SubmitAdvice', rateModalState.userStar)
}
