import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {isSameAddress} from '@/core/foundation/format/address'
import {getERC20Allowance} from '@/core/provider/apiProvider'
import {type Sender, toUint} from '@/core/provider/inApp/ownTransaction'
import {ETH_USDT_CONTRACT} from './tradeTokens'

/** Tokens that a contract is to take from an account. */
export interface Payment extends Sender {
  payTokenId: string
  /** In the token's smallest unit. */
  payRawAmount: string
  spender: string
}

export interface ApprovalNeed {
  shouldApproveToken: boolean
  /** The allowance must go to zero before it can be set. */
  shouldTwoStepApprove: boolean
}

export const NO_APPROVAL: ApprovalNeed = {shouldApproveToken: false, shouldTwoStepApprove: false}

/** What must be signed before the spender can take the payment. Fails if the allowance cannot be read. */
export async function readApprovalNeed(payment: Payment): Promise<ApprovalNeed> {
  const {account, chain, payTokenId, payRawAmount, spender} = payment
  if (isSameAddress(payTokenId, chain.nativeTokenAddress)) return NO_APPROVAL
  // An address without code answers "0x", which is no allowance of 0.
  const allowance = toUint(await getERC20Allowance(chain.serverId, payTokenId, spender, account.address, account))
  if (allowance >= toUint(payRawAmount)) return NO_APPROVAL
  // This token refuses to change an allowance from one amount straight to another.
  const needsReset = chain.enum === CHAINS_ENUM.ETH && isSameAddress(payTokenId, ETH_USDT_CONTRACT)
  return {shouldApproveToken: true, shouldTwoStepApprove: needsReset && allowance > 0n}
}
