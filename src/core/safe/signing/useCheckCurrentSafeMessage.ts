/*
 * Loads the Safe, hashes the message for that Safe and chain, and asks the service which owners
 * have confirmed that hash. The confirmations pass through verifiedConfirmations before they are
 * counted against the threshold, so the count never rests on the raw record.
 */
import {useQuery} from '@tanstack/react-query'
import type {Chain} from '@/core/foundation/chains/Chain'
import {useOwnApproval} from '@/core/signing/approval/useApproval'
import {isUnknownToService} from '../client/SafeApiKit'
import {identityOf, type SafeMessageContent} from '../client/safeRecords'
import {getGnosisMessage, getGnosisMessageHash} from '../facade/messages'
import {verifiedConfirmations} from '../queue/verifiedRecords'
import {getSafeOnChain} from './getSafeOnChain'

/** The Safe that is asked for a message, and how far its owners have come with that message. */
export function useCheckCurrentSafeMessage(address: string, chain: Chain, message: SafeMessageContent) {
  const {id} = useOwnApproval()
  return useQuery({
    // An approval keeps its account and message.
    queryKey: ['safe-message', address, id, chain.id],
    async queryFn() {
      const safeInfo = await getSafeOnChain(address, chain)
      const messageHash = getGnosisMessageHash(identityOf(safeInfo, chain.id), message)
      // A message that the service does not know has no confirmations yet, which is a normal
      // start. Any other failure must fail the query, or signatures already given would seem
      // absent.
      const record = await getGnosisMessage({chainId: chain.id, messageHash}).catch(error =>
        isUnknownToService(error) ? undefined : Promise.reject(error),
      )
      const collected = {messageHash, confirmations: record?.confirmations ?? []}
      const confirmations = await verifiedConfirmations(safeInfo, collected)
      // With a threshold of 2, one verified confirmation leaves preparedSignature undefined, even
      // if the record has one.
      const isFinished = confirmations.length >= safeInfo.threshold
      return {
        safeInfo,
        confirmations,
        preparedSignature: (isFinished && record?.preparedSignature) || undefined,
      }
    },
  })
}
