import {useTranslation} from 'react-i18next'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {localDetail} from '@/core/history/detail/localDetail'
import {useFollowedGroup} from '@/core/history/detail/useFollowedGroup'
import {describeGroup} from '@/core/history/rows/describeGroup'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {DetailFrame} from './DetailFrame'

/** What this wallet sent with one nonce: the first transaction, and those that sped it up or cancelled it. */
export function HistoryLocalDetailScreen() {
  const {data, ...params} = useRouteParams<'HistoryLocalDetail'>()
  return data ? <GroupDetail {...params} data={data} /> : <DetailFrame title={params.title} isSingleAddress />
}

type GroupDetailProps = Partial<RouteParams['HistoryLocalDetail']> & {data: TransactionGroup}

function GroupDetail({data, isForMultipleAddress, onPressBottomBtn, ...opened}: GroupDetailProps) {
  const {t} = useTranslation()
  const {accounts} = useAccounts({disableAutoFetch: true})
  const {group, refresh} = useFollowedGroup(data)
  // Under its old title a payment that was cancelled, or a cancellation that lost, would read as a success.
  const now = describeGroup(group, t)
  const {title, type} = now.type === describeGroup(data, t).type ? opened : now
  const detail = localDetail({group, category: type, onChooseSend: onPressBottomBtn, t}, accounts)
  return <DetailFrame title={title} detail={detail} isSingleAddress={!isForMultipleAddress} onReplaced={refresh} />
}
