import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {KeyringAccount} from '@/core/accounts/Account'
import {identityOf} from '@/core/safe/client/safeRecords'
import {SafeNotOnChainError} from '@/core/safe/signing/getSafeOnChain'
import {handOverTransaction} from '@/core/safe/signing/ownerHandOver'
import {safeTxOfRequest} from '@/core/safe/signing/safeTxOfRequest'
import {useSafeTxReview} from '@/core/safe/signing/useSafeTxReview'
import {useApproval} from '@/core/signing/approval/useApproval'
import {explainOf, recordReview} from '@/core/signing/transaction/approveTx'
import {reportSignTransaction} from '@/core/signing/wait/signingReports'
import {BlockedAddressDialog} from '@/features/actions/BlockedAddressDialog'
import {FooterBar} from '../footer/FooterBar'
import {SignFrame} from '../frame/SignFrame'
import type {TxAnswers, TxScreenProps} from '../transaction/TxScreenProps'
import {TxTypeComponent} from '../transaction/TxTypeComponent'
import {OwnerSheets} from './OwnerSheets'
import {SafeNonceSelector} from './SafeNonceSelector'
import {SafeTxWarnings} from './SafeTxWarnings'
import {useLateRefusal} from './useLateRefusal'

/** The approval of a Safe's transaction: one of its owners signs it into the queue. */
export function SignSafeTx({tx, originLogo, onCancel}: TxScreenProps & Pick<TxAnswers, 'onCancel'>) {
  const {chain, account} = tx
  const queued = tx.request.queuedSafeTx
  const {t} = useTranslation()
  const [, , rejectApproval] = useApproval()
  const review = useSafeTxReview(tx)
  const {safeInfo, signable, error} = review
  const [isPicking, setIsPicking] = useState(false)
  useLateRefusal(error instanceof SafeNotOnChainError ? error.message : undefined)

  function handOver(owner: KeyringAccount, {reviewed, info, nonce}: NonNullable<typeof signable>) {
    const toSign = {safe: identityOf(info, chain.id), tx: safeTxOfRequest(reviewed.draft.request, nonce), queued}
    const result = handOverTransaction(owner, toSign)
    recordReview(tx, reviewed)
    reportSignTransaction({...tx, explain: explainOf(tx, reviewed)})
    return {...result, signingTxId: tx.signingTxId, missingConfirmations: queued ? undefined : info.threshold - 1}
  }

  const footer = (
    <FooterBar
      account={account}
      chain={chain}
      disabledProcess={!signable}
      cantProcessReason={tx.request.to ? undefined : t('page.signTx.safeTx.cannotDeploy')}
      risk={review.findings.risk}
      onSubmit={() => setIsPicking(true)}
      onCancel={onCancel}
    />
  )
  return (
    <>
      <SignFrame footer={footer}>
        <SafeTxWarnings request={tx.request} lacksEarlier={review.lacksEarlier} />
        <TxTypeComponent tx={tx} originLogo={originLogo} review={review} />
        {!review.hasFailed && (
          <SafeNonceSelector
            value={review.nonce}
            onChange={review.setNonce}
            safeInfo={review.explained && safeInfo}
            chain={chain}
            disabled={queued !== undefined}
          />
        )}
      </SignFrame>
      {signable && (
        <OwnerSheets
          visible={isPicking}
          safeInfo={signable.info}
          chain={chain}
          confirmations={queued?.confirmations ?? []}
          handOver={owner => handOver(owner, signable)}
          onClose={() => setIsPicking(false)}
          onCancel={onCancel}
        />
      )}
      <BlockedAddressDialog visible={review.isBlocked} onConfirm={() => rejectApproval()} />
    </>
  )
}
