/*
 * Shows the purchase history in a sheet and leads from a row to that order's detail page. The list
 * gets its orders from a shared hook, while the parent owns whether the sheet is visible. A press
 * first looks up the detail, then closes the sheet, then navigates.
 */
import {useTranslation} from 'react-i18next'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useBuyHistory} from '@/core/history/buy/buyOrders'
import {findBuyDetail} from '@/core/history/buy/findBuyDetail'
import {BuyHistoryItem} from '@/features/history/BuyHistoryItem'
import {TradeHistoryList, TradeHistorySheet} from '@/features/trade/TradeHistorySheet'
import {useVisitAction} from '@/ui/hooks/useVisitAction'

/** The account's purchases. A press on one opens its detail. */
export function BuyHistory({visible, onClose}: {visible: boolean; onClose: () => void}) {
  const {t} = useTranslation()
  return (
    <TradeHistorySheet visible={visible} onClose={onClose} title={t('page.buy.history')}>
      <HistoryList onClose={onClose} />
    </TradeHistorySheet>
  )
}

function HistoryList({onClose}: {onClose: () => void}) {
  const {t} = useTranslation()
  const history = useBuyHistory()
  const {run: open} = useVisitAction(
    async (visit, order: BuyOrder) => {
      const params = {data: await findBuyDetail(order), title: t('page.transactions.itemTitle.Buy')}
      // The lookup is awaited, so the visit may have been aborted in the meantime. In that case
      // the sheet is left alone and no page is pushed.
      if (visit.aborted) return
      // Closed before the push, so that the sheet does not stay open over the detail page.
      onClose()
      naviPush(RootNames.StackTransaction, {screen: RootNames.HistoryDetail, params})
    },
    {once: true},
  )
  return (
    <TradeHistoryList
      history={history}
      keyOf={order => order.id}
      isPending={order => order.status === 'pending'}
      renderRow={order => <BuyHistoryItem data={order} onPress={() => open(order)} />}
    />
  )
}
