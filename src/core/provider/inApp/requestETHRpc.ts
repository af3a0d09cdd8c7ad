import type {KeyringAccount} from '@/core/accounts/Account'
import {isStateRead} from '@/core/foundation/api/shapes/readShapes'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {ethRpc} from '../controller/ethRpc'

/** One of the plain reads of a chain, for the app itself. The caller knows what the method answers. */
export function requestETHRpc<Result = unknown>(
  data: {method: string; params: unknown[]},
  chainServerId: ChainServerId,
  account?: KeyringAccount | null,
): Promise<Result>
export async function requestETHRpc(
  data: {method: string; params: unknown[]},
  chainServerId: ChainServerId,
  account?: KeyringAccount | null,
): Promise<unknown> {
  const read = () => ethRpc({data, session: INTERNAL_REQUEST_SESSION, account}, chainServerId)
  return isStateRead(data.method) ? recovery.watch(`${chainServerId} ${data.method}`, read) : read()
}
