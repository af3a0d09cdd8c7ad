import {keyringService} from '@/core/container'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {watchScreen} from '@/core/foundation/navigation/whileHere'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {type AppRequest, sendRequest} from '@/core/provider/inApp/sendRequest'
import type {RequestData} from '@/core/provider/ProviderRequest'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {failureBeforeLast} from '../mini/miniErrors'

type Sender = Pick<AppRequest, 'account' | 'onRecorded'>

/**
 * Has the person review and sign one transaction after the other, each once the one before it is pushed. All but the
 * last are approvals. `onRecorded` hears of that one alone, and its hash is the answer.
 */
export function sendInTurn(calls: readonly RequestData[], sender: Sender): Promise<string | undefined> {
  return watchScreen(hasLeft => sendEach(calls, sender, hasLeft))
}

async function sendEach(calls: readonly RequestData[], {account, onRecorded}: Sender, hasLeft: () => boolean) {
  let hash: string | undefined
  for (const [index, data] of calls.entries()) {
    const isLast = index === calls.length - 1
    let hasBegun = false
    const request: AppRequest = {
      data,
      session: INTERNAL_REQUEST_SESSION,
      account,
      onRecorded(hash) {
        hasBegun = true
        if (isLast) onRecorded?.(hash)
      },
    }
    // The wallet may have been locked and opened again while the one before was being pushed.
    const isLate = index > 0 && hasLeft()
    const sending = isLate ? Promise.reject(userRejectedError()) : sendRequest<string | undefined>(request)
    hash = await sending.catch(error => {
      // The lock has taken its screen away. The person may think that all of it is out.
      const isCutOff = isLate || (index > 0 && !hasBegun && !keyringService.isUnlocked())
      if (isCutOff) tellUnsent({category: data.$ctx?.ga?.category, isApproved: true})
      throw isLast ? error : failureBeforeLast(error)
    })
  }
  return hash
}
