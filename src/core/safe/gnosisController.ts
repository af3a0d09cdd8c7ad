import {userRejectedError} from '@/core/foundation/ProviderError'
import {SafeApiKit} from './client/SafeApiKit'
import {createSafeService} from './facade/createSafeService'
import {poll} from './poll'

interface WatchedMessage {
  address: string
  chainId: number
  safeMessageHash: string
  pollingInterval?: number
  /** Whoever waits for the signature has left. */
  isGone?: (() => boolean) | undefined
}

export const gnosisController = {
  /** Gives the Safe's signature once enough of its owners have signed, however long they take and whatever fails. */
  watchMessage({address, chainId, safeMessageHash, isGone, pollingInterval = 10_000}: WatchedMessage) {
    const networkId = String(chainId)
    let threshold: number | undefined
    return new Promise<string>((resolve, reject) => {
      poll(
        async ({unpoll}) => {
          if (isGone?.()) {
            unpoll()
            return reject(userRejectedError())
          }
          threshold ??= await (await createSafeService({address, networkId})).getThreshold()
          const {confirmations, preparedSignature} = await new SafeApiKit(networkId).getMessage(safeMessageHash)
          if (confirmations.length < threshold || !preparedSignature) return
          unpoll()
          resolve(preparedSignature)
        },
        {interval: pollingInterval, emitOnBegin: true},
      )
    })
  },
}
