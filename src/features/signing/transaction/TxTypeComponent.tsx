import {withCallData} from '@/core/gas/draft/draftChanges'
import {finalTx} from '@/core/gas/draft/TxDraft'
import type {TxReview} from '@/core/signing/transaction/useTxReview'
import {TransactionActions} from '@/features/actions/TransactionActions'
import {Loading} from './Loading'
import {ReviewFailure} from './ReviewFailure'
import type {TxScreenProps} from './TxScreenProps'

type Review = Pick<TxReview, 'explained' | 'findings' | 'hasFailed' | 'error'> &
  Partial<Pick<TxReview, 'setDraft'>> & {retry: () => unknown}

/** What the transaction does, as soon as that is known. */
export function TxTypeComponent({tx, originLogo, review}: TxScreenProps & {review: Review}) {
  const {explained, findings, setDraft} = review
  if (review.hasFailed) return <ReviewFailure error={review.error} onRetry={review.retry} />
  if (!explained || !findings.judged) return <Loading />

  const {draft, explanation} = explained
  return (
    <TransactionActions
      actions={findings.judged}
      chain={tx.chain}
      txDetail={explanation.preExec}
      raw={finalTx(draft)}
      onChange={setDraft && (({data}) => setDraft(withCallData(draft, data)))}
      isSpeedUp={tx.request.isSpeedUp}
      origin={tx.origin}
      originLogo={originLogo}
      account={tx.account}
    />
  )
}
