import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {transactionHistoryService} from '@/core/container'
import {usePendingBuyItemData} from '@/core/history/buy/buyOrders'
import {remoteDetail} from '@/core/history/detail/remoteDetail'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {DetailFrame} from './DetailFrame'

/** A transaction of the remote history. A purchase is followed until it has settled. */
export function HistoryDetailScreen() {
  const {t} = useTranslation()
  const {data, title, isForMultipleAddress} = useRouteParams<'HistoryDetail'>()
  const {accounts} = useAccounts()
  const [sentGroups] = useState(() => transactionHistoryService.getList(data?.tx?.from_addr ?? '').completeds)
  const settled = usePendingBuyItemData(data?.address, data?.buyDetails?.id, data?.buyDetails?.status)
  const item = data && settled ? {...data, buyDetails: settled, id: settled.receive_tx_id || data.id} : data
  const detail = item && remoteDetail(item, {accounts, sentGroups, t})
  return <DetailFrame title={title} detail={detail} isSingleAddress={!isForMultipleAddress} />
}
