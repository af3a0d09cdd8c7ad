import {useTranslation} from 'react-i18next'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {findSwapDetail} from '@/core/swap/history/findSwapDetail'
import {isFailedSwap, isPendingSwap, swapKeyOf, useSwapHistory} from '@/core/swap/history/swapHistory'
import {TradeHistoryRow} from '@/features/trade/TradeHistoryRow'
import {TradeHistoryList, TradeHistorySheet} from '@/features/trade/TradeHistorySheet'
import {useVisitAction} from '@/ui/hooks/useVisitAction'

interface SwapTxHistoryProps {
  address: string | undefined
  isForMultipleAddress: boolean
  visible: boolean
  onClose: () => void
}

/** The account's swaps. A press on one opens its transaction, if the wallet knows that. */
export function SwapTxHistory(props: SwapTxHistoryProps) {
  const {t} = useTranslation()
  return (
    <TradeHistorySheet visible={props.visible} onClose={props.onClose} title={t('page.swap.historyTitle')}>
      <HistoryList {...props} />
    </TradeHistorySheet>
  )
}

function HistoryList({address, isForMultipleAddress, onClose}: SwapTxHistoryProps) {
  const {t} = useTranslation()
  const history = useSwapHistory(address)
  const {run: open} = useVisitAction(async (visit, swap: SwapTrade) => {
    const look = {title: t('page.swap.swapped'), isForMultipleAddress}
    const detail = address && (await findSwapDetail(address, swap, look))
    if (!detail || visit.aborted) return
    onClose()
    navigate(RootNames.StackTransaction, detail)
  })
  return (
    <TradeHistoryList
      history={history}
      keyOf={swapKeyOf}
      isPending={isPendingSwap}
      renderRow={swap => <SwapHistoryItem data={swap} onPress={() => open(swap)} />}
    />
  )
}

function SwapHistoryItem({data, onPress}: {data: SwapTrade; onPress: () => void}) {
  const {t} = useTranslation()
  const chain = useFindChain({serverId: data.chain})
  return (
    <TradeHistoryRow
      title={t('page.swap.swapped')}
      subTitle={chain?.name ?? ''}
      paid={{token: data.pay_token, amount: data.actual?.pay_token_amount}}
      received={{token: data.receive_token, amount: data.actual?.receive_token_amount}}
      isPending={isPendingSwap(data)}
      isFailed={isFailedSwap(data)}
      onPress={onPress}
    />
  )
}
