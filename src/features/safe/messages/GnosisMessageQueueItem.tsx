import {useTranslation} from 'react-i18next'
import type {KeyringAccount} from '@/core/accounts/Account'
import {getActionTypeText} from '@/core/actions/actionTitles'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import type {SafeMessageRecord} from '@/core/safe/client/safeRecords'
import {useQueuedMessageAction} from '@/core/safe/hooks/useQueuedMessageAction'
import {viewMessage} from '@/core/safe/queue/queueRequests'
import type {QueueSafe} from '@/core/safe/queue/verifiedRecords'
import {useAction} from '@/ui/hooks/useAction'
import {ExplainLine} from '../cards/ExplainLine'
import {GnosisTransactionConfirmations} from '../cards/GnosisTransactionConfirmations'
import {QueueCard} from '../cards/QueueCard'

interface GnosisMessageQueueItemProps {
  record: SafeMessageRecord
  safe: QueueSafe
  account: KeyringAccount
  reload: () => Promise<unknown>
}

export function GnosisMessageQueueItem({record, safe, account, reload}: GnosisMessageQueueItemProps) {
  const {t} = useTranslation()
  const {data: action, isPending} = useQueuedMessageAction(account.address, record.message)
  const view = useAction(() =>
    viewMessage(account, safe.chainId, record).then(reload, error => {
      // A failure may have left a signature there too.
      void reload()
      ignoreUserRejection(error)
    }),
  )
  const title = action ? getActionTypeText(action, t) : t('page.safeQueue.unknownTx')
  return (
    <QueueCard date={record.created}>
      <ExplainLine text={isPending ? undefined : title} isHighlighted onView={view.run} isViewLoading={view.isBusy} />
      <GnosisTransactionConfirmations confirmations={record.confirmations} safeInfo={safe.info} />
    </QueueCard>
  )
}
