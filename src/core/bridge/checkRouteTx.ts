import {isGrantCall} from '@/core/actions/grants'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'

const NOBODY = /^0x0*$/
const FUNCTION_CALL = /^0x[\da-f]{8}/i

interface Quoted {
  chainId: ChainId | undefined
  paysCoin: boolean
  /** The contract that was to take the tokens: its allowance has been read. */
  spender: string
}

/**
 * Fails for a transaction that its own quote contradicts. Bridges are too many for a list of trusted ones, so this and
 * the simulation are all that stands between a person and a wrong answer of the remote API.
 */
export function checkRouteTx({to, chainId, ...tx}: ApiTx, quoted: Quoted) {
  const data = tx.data || '0x'
  const isRightChain = !chainId || Number(chainId) === quoted.chainId
  // Some bridges take coins without a call. A token cannot be paid that way.
  const canPay = quoted.paysCoin || FUNCTION_CALL.test(data)
  const isSpender = quoted.paysCoin || isSameAddress(to, quoted.spender)
  if (!to || !isValidHexAddress(to) || NOBODY.test(to) || !isRightChain || !canPay || isGrantCall(data) || !isSpender) {
    throw new Error(t('page.bridge.route-mismatch'))
  }
}
