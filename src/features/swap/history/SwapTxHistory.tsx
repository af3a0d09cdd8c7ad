import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {fetchSwapDetail, findSwapDetail} from '@/core/swap/history/findSwapDetail'
import {isFailedSwap, isPendingSwap, swapKeyOf, useSwapHistory} from '@/core/swap/history/swapHistory'
import {TradeHistoryRow} from '@/features/trade/TradeHistoryRow'
import {TradeHistoryList, TradeHistorySheet} from '@/features/trade/TradeHistorySheet'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast, toastIndicator} from '@/ui/toast/toast'

interface SwapTxHistoryProps {
  address: string | undefined
  isForMultipleAddress: boolean
  visible: boolean
  onClose: () => void
}

/** The account's swaps. A press on one opens its transaction. */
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
  const [isFetching, setIsFetching] = useState(false)
  useEffect(() => (isFetching ? toastIndicator(t('global.loading')) : undefined), [isFetching, t])

  async function findDetail(payer: string, swap: SwapTrade) {
    const look = {title: t('page.swap.swapped'), isForMultipleAddress}
    const known = await findSwapDetail(payer, swap, look)
    if (known) return known
    setIsFetching(true)
    return fetchSwapDetail(payer, swap, look).finally(() => setIsFetching(false))
  }

  const {run: open} = useVisitAction(async (visit, swap: SwapTrade) => {
    const detail = address && (await findDetail(address, swap))
    if (visit.aborted) return
    if (!detail) return void toast.info(t('page.safeQueue.loadingFaild'))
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
