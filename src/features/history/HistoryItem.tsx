import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {HistoryDisplayItem} from '@/core/history/list/HistoryDisplayItem'
import {describeItem} from '@/core/history/rows/describeItem'
import type {GetCexInfoByAddress} from '@/core/history/useGetCexList'
import {BuyHistoryItem} from './BuyHistoryItem'
import {TxCard} from './rows/TxCard'
import {TxStatusItem} from './TxStatusItem'

interface HistoryItemProps {
  data: HistoryDisplayItem
  isForMultipleAddress?: boolean
  /** In place of opening the detail. */
  onPress?: (data: HistoryDisplayItem) => void
  getCexInfoByAddress?: GetCexInfoByAddress
  style?: StyleProp<ViewStyle>
}

/** The row of a transaction of the remote history. */
export function HistoryItem({data, isForMultipleAddress, onPress, getCexInfoByAddress, style}: HistoryItemProps) {
  const {t} = useTranslation()
  const facts = describeItem(data, t)
  const status = data.tx?.status ?? 1
  // A mark that draws nothing would still take its room from the title.
  const hasMark = status !== 1 || data.isShowSuccess

  function open() {
    if (onPress) return onPress(data)
    const params = {isForMultipleAddress, data, title: facts.title}
    naviPush(RootNames.StackTransaction, {screen: RootNames.HistoryDetail, params})
  }

  if (facts.type === 'buy' && data.buyDetails)
    return <BuyHistoryItem data={data.buyDetails} onPress={open} style={style} />
  return (
    <TxCard
      facts={facts}
      chain={{chainServerId: data.chain}}
      mark={hasMark && <TxStatusItem status={data.isShowSuccess ? 1 : status} showSuccess />}
      isFailed={status !== 1}
      getCexInfoByAddress={getCexInfoByAddress}
      onPress={open}
      style={[(data.is_scam || data.isSmallUsdTx) && styles.faded, style]}
    />
  )
}

const styles = StyleSheet.create({faded: {opacity: 0.5}})
