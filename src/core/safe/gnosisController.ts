import {createSafeService} from './facade/createSafeService'
import {poll} from './poll'

interface WatchedMessage {
  address: string
  chainId: number
  safeMessageHash: string
  pollingInterval?: number
}

export const gnosisController = {
  /** Gives the Safe's signature once enough of its owners have signed, however long they take. */
  async watchMessage({address, chainId, safeMessageHash, pollingInterval = 10_000}: WatchedMessage): Promise<string> {
    const safe = await createSafeService({address, networkId: String(chainId)})
    const threshold = await safe.getThreshold()
    return new Promise(resolve => {
      poll(
        async ({unpoll}) => {
          const {confirmations, preparedSignature} = await safe.apiKit.getMessage(safeMessageHash)
          if (confirmations.length < threshold || !preparedSignature) return
          unpoll()
          resolve(preparedSignature)
        },
        {interval: pollingInterval, emitOnBegin: true},
      )
    })
  },
}
