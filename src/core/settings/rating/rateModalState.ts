import {atom} from 'jotai'

export const MAX_STAR = 5

/** One more than is asked for, so that a person sees that the text is too long. */
export const FEEDBACK_LEN_LIMIT = 301

export interface RateModalState {
  visible: boolean
  userStar: number
  userFeedback: string
  isSubmitting: boolean
}

export const CLOSED_RATE_MODAL: RateModalState = {
  visible: false,
  userStar: MAX_STAR,
  userFeedback: '',
  isSubmitting: false,
}

export const rateModalStateAtom = atom(CLOSED_RATE_MODAL)

export function coerceStar(value: number): number {
  return Math.floor(Math.min(Math.max(value, 0), MAX_STAR))
}

/** People who are not content are asked why. The others are led to the store. */
export function asksForFeedback(userStar: number): boolean {
  return userStar <= 3
}
