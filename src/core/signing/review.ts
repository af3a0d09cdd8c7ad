/** What a person reads before they sign: how long it holds, and whether it may change under them. */

import {sharedFlag, useRaisedWhile} from '@/core/foundation/sharedFlag'

/** After this time quotes and prices are not those that the person has read, or agreed to. */
export const HOLDS_FOR_MS = 5 * 60_000

/**
 * The person types the password for what a review has told, or something in a sheet that would vanish with it. So nothing
 * of that is renewed meanwhile.
 */
export const isReviewInUseAtom = sharedFlag()

export function useTellReviewInUse(isInUse: boolean) {
  useRaisedWhile(isReviewInUseAtom, isInUse)
}
