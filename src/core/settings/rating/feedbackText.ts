/*
 * Turns a rating and its comment into the plain text that is submitted as feedback, one fact to a
 * line. Builds with `isNonPublicProductionEnv` set add the platform and the app id below a dashed
 * rule.
 */
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {APP_VERSIONS, APPLICATION_ID} from '@/core/foundation/config/constants'
import {osName} from '@/platform/os'
import {MAX_STAR} from './rateModalState'

interface Feedback {
  userFeedback: string
  userStar: number
  totalBalanceText: string
}

/** What the maker's support reads. */
export function makeFeedbackText({userFeedback, userStar, totalBalanceText}: Feedback): string {
  const lines = [
    `Comment: ${userFeedback.trim()}`,
    `Rate: ${makeStarText(userStar)} (${userStar})`,
    `Total Balance: ${totalBalanceText}`,
    `App Version: ${APP_VERSIONS.forFeedback}`,
    '  ',
  ]
  if (isNonPublicProductionEnv) {
    lines.push('  ', `(Test Only Below) ${'-'.repeat(23)}`, `Platform: ${osName()}`, `App ID: ${APPLICATION_ID}`)
  }
  return lines.join('\n')
}

/**
 * A count of 3 with the default length gives ★★★☆☆. A count above the length fills the row and
 * adds no further star.
 */
function makeStarText(count: number, length = MAX_STAR): string {
  return Array.from({length}, (_, index) => (index < count ? '★' : '☆')).join('')
}
