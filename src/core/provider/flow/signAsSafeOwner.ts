import {userRejectedError} from '@/core/foundation/ProviderError'
import {handleGnosisMessage} from '@/core/safe/facade/messages'
import {handleGnosisTransaction} from '@/core/safe/facade/transactions'
import {adjustV} from '@/core/safe/signatures'
import {ethSignTypedDataV4} from '../controller/signMessages'
import type {ProviderRequest} from '../ProviderRequest'
import type {OwnerSigning} from './ApprovalResult'

/**
 * Has an owner sign for its Safe, as it would sign any typed data, and takes the signature to the Safe service. Gives
 * the hash by which the Safe knows the transaction or message.
 */
export async function signAsSafeOwner(request: ProviderRequest, signing: OwnerSigning): Promise<string> {
  const {owner, typedData, kind, hash} = signing
  const data = {method: 'eth_signTypedData_v4', params: [owner.address, typedData]}
  const signature = adjustV('eth_signTypedData', await ethSignTypedDataV4({...request, account: owner, data}))
  // A device may sign long after its person has refused in the wallet.
  if (request.isRefused?.()) throw userRejectedError()

  const delivered =
    kind === 'message'
      ? handleGnosisMessage(hash, {signerAddress: owner.address, signature})
      : handleGnosisTransaction(hash, owner.address, signature)
  request.onSending?.(delivered)
  return delivered
}
