import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {isValidHexAddress} from '@/core/foundation/format/address'

const NOBODY = /^0x0*$/
const FUNCTION_CALL = /^0x[\da-f]{8}/i

/** Calls that let somebody take tokens or NFTs later. What a bridge needs, the wallet approves itself. */
const GRANTS = [
  '0x095ea7b3', // approve(address,uint256)
  '0x39509351', // increaseAllowance(address,uint256)
  '0xd73dd623', // increaseApproval(address,uint256)
  '0xa22cb465', // setApprovalForAll(address,bool)
  '0x87517c45', // approve(address,address,uint160,uint48)
]

interface Quoted {
  chainId: ChainId | undefined
  paysCoin: boolean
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
  const isGrant = GRANTS.includes(data.slice(0, 10).toLowerCase())
  if (!to || !isValidHexAddress(to) || NOBODY.test(to) || !isRightChain || !canPay || isGrant) {
    throw new Error('The transaction of this route does not match its quote')
  }
}
