import {useTranslation} from 'react-i18next'
import {isDelegateCall, type QueuedSafeTx} from '@/core/signing/transaction/QueuedSafeTx'
import {Warning} from '../frame/Warning'

interface SafeTxWarningsProps {
  /** Absent for a new transaction. */
  queued: QueuedSafeTx | undefined
  /** The simulation has failed, and what is queued before the transaction may be why. */
  lacksEarlier: boolean
}

export function SafeTxWarnings({queued, lacksEarlier}: SafeTxWarningsProps) {
  const {t} = useTranslation()
  return (
    <>
      {queued && isDelegateCall(queued) && (
        <Warning text={t('page.signTx.safeTx.delegateCall', {address: queued.to})} />
      )}
      {queued && queued.gasPrice !== '0' && <Warning text={t('page.signTx.safeTx.refund')} />}
      {lacksEarlier && <Warning isHint text={t('page.signTx.safeTx.queuedBefore')} />}
    </>
  )
}
