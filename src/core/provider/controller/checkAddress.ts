import {dappService, keyringService} from '@/core/container'
import {add0x, isSameAddress} from '@/core/foundation/format/address'
import {invalidParamsError, unauthorizedError} from '@/core/foundation/ProviderError'
import type {Keyring} from '@/core/keyring/Keyring'
import {isApprovalResult} from '../flow/ApprovalResult'
import {originOf, type ProviderRequest} from '../ProviderRequest'

/**
 * The keyring that signs for the request. Without a person's approval nobody signs, nor for a site that was
 * disconnected since.
 */
export async function _checkAddress(address: unknown, request: ProviderRequest): Promise<Keyring> {
  const {account, approvalRes} = request
  if (!account || typeof address !== 'string' || !isSameAddress(account.address, add0x(address))) {
    throw invalidParamsError('Invalid parameters: must use the current user address to sign')
  }
  if (!isApprovalResult(approvalRes)) throw invalidParamsError('the request was not approved')
  if (!dappService.hasPermission(originOf(request))) throw unauthorizedError()
  return keyringService.getKeyringForAccount(account.address, account.type)
}
