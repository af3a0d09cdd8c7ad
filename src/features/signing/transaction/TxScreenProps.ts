import type {Delivery, ReviewedTx} from '@/core/signing/transaction/approveTx'
import type {TxUnderApproval} from '@/core/signing/transaction/TxUnderApproval'

export interface TxScreenProps {
  tx: TxUnderApproval
  originLogo: string | undefined
}

/** The two ways in which the approval ends. */
export interface TxAnswers {
  onSubmit: (review: ReviewedTx, delivery?: Delivery) => Promise<void>
  onCancel: () => void
}
