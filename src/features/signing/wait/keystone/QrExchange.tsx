import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {apiKeystone} from '@/core/hardware/keystone/apiKeystone'
import {useSignRequest} from '@/core/hardware/keystone/useSignRequest'
import {useApproval, useOwnApproval, WAIT_CANCELLED} from '@/core/signing/approval/useApproval'
import {isOfMessage} from '@/core/signing/wait/readHandOver'
import type {ScannedRecord} from '@/features/scanner/KeystoneScanner'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'
import {ApprovalPopupContainer} from '../ApprovalPopupContainer'
import {Player} from './Player'
import {Reader} from './Reader'

/** Show the request, scan the signature, wait for its outcome. The other two name what was wrong with a scanned code. */
type QRHardwareSignStep = 'SYNC' | 'SIGN' | 'RECEIVED' | 'misMatchSignId' | 'unknownQRCode'

/** Carries the waiting request to the device, and its signature back to the keyring. */
export function QrExchange({brand}: {brand: string}) {
  const {t} = useTranslation()
  const [, , rejectApproval] = useApproval()
  const isMessage = isOfMessage(useOwnApproval())
  const request = useSignRequest()
  const [step, setStep] = useState<QRHardwareSignStep>('SYNC')
  // The camera may read a signature once more after the keyring has taken it.
  const goOn = (next: QRHardwareSignStep) => setStep(present => (present === 'SIGN' ? next : present))
  const {run: submit} = useAction((record: ScannedRecord) => stepAfter(record).then(goOn), {
    onError: () => goOn('unknownQRCode'),
  })

  if (step === 'SYNC') return <Player payload={request?.payload} brand={brand} onSign={() => setStep('SIGN')} />
  if (step === 'SIGN') return <Reader onScan={submit} onBack={() => setStep('SYNC')} />
  const panel = {hdType: 'keystone', onCancel: () => rejectApproval(WAIT_CANCELLED)} as const
  return step === 'RECEIVED' ? (
    <ApprovalPopupContainer
      {...panel}
      status="SENDING"
      content={t(isMessage ? 'page.signFooterBar.message.submitting' : 'page.signFooterBar.qrcode.submitting')}
      onRetry={() => toast.success(t('page.signFooterBar.ledger.resubmited'))}
    />
  ) : (
    <ApprovalPopupContainer
      {...panel}
      status="FAILED"
      content={t('page.signFooterBar.qrcode.txFailed')}
      description={t(`page.signFooterBar.qrcode.${step}`)}
      onRetry={() => setStep('SIGN')}
    />
  )
}

async function stepAfter({type, cbor}: ScannedRecord): Promise<QRHardwareSignStep> {
  if (type !== 'eth-signature') return 'unknownQRCode'
  return (await apiKeystone.submitQRHardwareSignature(cbor)) ? 'RECEIVED' : 'misMatchSignId'
}
