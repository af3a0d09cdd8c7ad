/*
 * Lists the past and pending bridge transfers of one address in a sheet. The outer component
 * passes visibility and closing through to the sheet, the list inside loads the records, and each
 * row turns one record into the common look of a trade. Pending and failed are decided by the
 * helpers of `bridgeHistory`, for the list as well as the rows.
 */
import {useTranslation} from 'react-i18next'
import {bridgeKeyOf, isFailedBridge, isPendingBridge, useBridgeHistory} from '@/core/bridge/bridgeHistory'
import type {BridgeHistoryRecord} from '@/core/foundation/api/records/bridge'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {TradeHistoryRow} from '@/features/trade/TradeHistoryRow'
import {TradeHistoryList, TradeHistorySheet} from '@/features/trade/TradeHistorySheet'

interface BridgeTxHistoryProps {
  address: string | undefined
  visible: boolean
  onClose: () => void
}

/** The account's transfers between chains. */
export function BridgeTxHistory({address, ...sheet}: BridgeTxHistoryProps) {
  const {t} = useTranslation()
  return (
    <TradeHistorySheet {...sheet} title={t('page.bridge.history')}>
      <HistoryList address={address} />
    </TradeHistorySheet>
  )
}

/**
 * A component of its own, so that the history is read only when the sheet renders its content.
 */
function HistoryList({address}: {address: string | undefined}) {
  const history = useBridgeHistory(address)
  return (
    <TradeHistoryList
      history={history}
      keyOf={bridgeKeyOf}
      isPending={isPendingBridge}
      renderRow={transfer => <BridgeHistoryItem data={transfer} />}
    />
  )
}

function BridgeHistoryItem({data}: {data: BridgeHistoryRecord}) {
  const {t} = useTranslation()
  // A chain that isn't found leaves its name empty in the subtitle, so the row still appears, for
  // instance as "Ethereum -> ".
  const from = useFindChain({serverId: data.from_token.chain})
  const to = useFindChain({serverId: data.to_token.chain})
  // The amounts come from `actual`, what was really paid and received. While a record has none,
  // they are undefined and the row gets the tokens alone.
  return (
    <TradeHistoryRow
      title={t('page.bridge.bridged')}
      subTitle={`${from?.name ?? ''} -> ${to?.name ?? ''}`}
      paid={{token: data.from_token, amount: data.actual?.pay_token_amount}}
      received={{token: data.to_token, amount: data.actual?.receive_token_amount}}
      isPending={isPendingBridge(data)}
      isFailed={isFailedBridge(data)}
    />
  )
}
