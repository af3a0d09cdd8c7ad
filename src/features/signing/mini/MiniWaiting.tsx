import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import type {PaymentKind} from '@/core/provider/push/paymentKinds'
import {failedHeadline} from '@/core/provider/push/tellUnsent'
import type {MiniApprovalTaskError} from '@/core/signing/mini/explainMiniFailure'
import type {MiniApprovalTask} from '@/core/signing/mini/MiniApprovalTask'
import type {MiniBatch} from '@/core/signing/mini/miniRequest'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {ApprovalPopupContainer} from '../wait/ApprovalPopupContainer'

interface MiniWaitingProps {
  task: MiniApprovalTask
  error: MiniApprovalTaskError
  ga: MiniBatch['ga']
  /** The hardware wallet that signs, if one does. */
  device?: DeviceKind
}

/** Says why a run has stopped, and offers to try again where that can help. */
export function MiniWaiting({task, error, ga, device}: MiniWaitingProps) {
  const content = useHeadline(error, ga?.category, device)
  return (
    <ControlledSheet visible onClose={() => task.dismiss(error)} contentStyle={styles.content}>
      <ApprovalPopupContainer
        isMini
        BrandIcon={device && getWalletIcon(device.brandName)}
        status={error.status}
        content={content}
        description={error.description}
        retryUpdateType={error.retryUpdateType}
        onRetry={() => task.retry()}
        onCancel={() => task.cancel(error.message)}
      />
    </ControlledSheet>
  )
}

function useHeadline(error: MiniApprovalTaskError, category: PaymentKind | undefined, device: DeviceKind | undefined) {
  const {status, retryUpdateType} = error
  const {t} = useTranslation()
  const headline = status === 'REJECTED' ? t('page.signFooterBar.ledger.txRejected') : failedHeadline(category, t)
  const urgesRetry = retryUpdateType && device?.hdType !== 'onekey'
  return urgesRetry ? t('page.miniSignFooterBar.pleaseRetry', {headline}) : headline
}

const styles = StyleSheet.create({content: {paddingTop: 12, paddingHorizontal: 20}})
