import {numberToHex} from 'viem/utils'
import type {SignTxApprovalResult} from '../transaction/SignTxApprovalResult'
import {getRetryTxRecommendNonce, getRetryTxType} from '../transaction/txRetryState'

/** The approved transaction with what its last failure calls for: another nonce, or 30 % more for gas. */
export function adjustForRetry(result: SignTxApprovalResult): SignTxApprovalResult {
  switch (getRetryTxType()) {
    case 'nonce':
      return {...result, nonce: numberToHex(BigInt(getRetryTxRecommendNonce()))}
    case 'gasPrice': {
      const {gasPrice, maxFeePerGas} = result
      return {
        ...result,
        ...(gasPrice && {gasPrice: raised(gasPrice)}),
        ...(maxFeePerGas && {maxFeePerGas: raised(maxFeePerGas)}),
      }
    }
    default:
      return result
  }
}

function raised(price: string): string {
  return numberToHex((BigInt(price) * 13n + 5n) / 10n)
}
