import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import type {GaslessPromotion} from '@/core/foundation/api/records/transactions'
import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'

/** Who pays for a transaction's gas, and who else could. */
export interface GasPayment {
  /** The balance is short, or a sponsor has an offer. */
  showGasLess: boolean
  canUseGasLess: boolean
  /** The person has switched free gas on, and it can pay. */
  useGasLess: boolean
  enableGasLess: () => void
  gasLessConfig?: GaslessPromotion | undefined

  gasMethod: GasMethod
  onChangeGasAccount: () => void
  gasAccountCost?: GasAccountCheck | undefined
  /** The gas account is chosen, and can pay. */
  gasAccountCanPay: boolean
  /** It could pay if it were chosen. */
  canGotoUseGasAccount: boolean
  /** It could pay after a deposit. */
  canDepositUseGasAccount: boolean
  /** Whose gas account is meant. */
  gasAccountAddress: string
  /** Asks the gas account again. */
  gasAccountCostFn: () => Promise<unknown>
  /** The gas account has not yet answered for the transaction as it is now. */
  isGasCostLoading: boolean
}
