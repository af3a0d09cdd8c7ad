import {useTranslation} from 'react-i18next'
import {isSameAddress} from '@/core/foundation/format/address'
import type {TxParams} from '@/core/gas/normalizeTxParams'
import {isDelegateCall} from '@/core/signing/transaction/QueuedSafeTx'
import {Warning} from '../frame/Warning'

interface SafeTxWarningsProps {
  request: TxParams
  /** The simulation has failed, and what is queued before the transaction may be why. */
  lacksEarlier: boolean
}

export function SafeTxWarnings({request, lacksEarlier}: SafeTxWarningsProps) {
  const {t} = useTranslation()
  const {queuedSafeTx: queued} = request
  return (
    <>
      {changesSafe(request) && <Warning text={t('page.signTx.safeTx.changesSafe')} />}
      {queued && isDelegateCall(queued) && (
        <Warning text={t('page.signTx.safeTx.delegateCall', {address: queued.to})} />
      )}
      {queued && queued.gasPrice !== '0' && <Warning text={t('page.signTx.safeTx.refund')} />}
      {lacksEarlier && <Warning isHint text={t('page.signTx.safeTx.queuedBefore')} />}
    </>
  )
}

/** A Safe obeys nobody but itself in who owns it, how many have to sign and which contracts need no signature. */
function changesSafe({from, to, data = '0x'}: TxParams): boolean {
  return isSameAddress(from, to) && data !== '0x'
}
