import {keyringService} from '@/core/container'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {type AppRequest, sendRequest} from '@/core/provider/inApp/sendRequest'
import type {RequestData} from '@/core/provider/ProviderRequest'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {failureBeforeLast} from '../mini/miniErrors'

/**
 * Has the person review and sign one transaction after the other, each once the one before it is pushed. All but the
 * last are approvals. `onRecorded` hears of that one alone, and its hash is the answer.
 */
export async function sendInTurn(
  calls: readonly RequestData[],
  {account, onRecorded}: Pick<AppRequest, 'account' | 'onRecorded'>,
): Promise<string | undefined> {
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
    hash = await sendRequest<string | undefined>(request).catch(error => {
      // The lock has taken its screen away. The person may think that all of it is out.
      const isCutOff = index > 0 && !hasBegun && !keyringService.isUnlocked()
      if (isCutOff) tellUnsent({category: data.$ctx?.ga?.category, isApproved: true})
      throw isLast ? error : failureBeforeLast(error)
    })
  }
  return hash
}
