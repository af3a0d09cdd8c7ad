/*
 * Carries one action and its request to the parsers; what only some requests have, such as a
 * transaction, typed data or simulation results, is optional.
 */
import type {RemoteAction} from '@/core/foundation/api/records/actions'
import type {ApiTx, BalanceChange} from '@/core/foundation/api/records/transactions'
import type {TypedData} from '../typedData'

export type SignatureType = 'transaction' | 'typed_data' | 'text'

export interface ActionParseInput {
  type: SignatureType
  data: RemoteAction | null
  sender: string
  tx?: ApiTx
  typedData?: TypedData
  balanceChange?: BalanceChange
  /** "v0" cannot tell balance changes. */
  preExecVersion?: string
  gasUsed?: number
}
