/*
 * Shows one row for a transaction sent from a form, drawn as a single token for a transfer and as
 * a pair for a swap or bridge, with its status at the right. While it is pending, a press only
 * opens its details or history. Once it has settled, the press also drops the record. The record
 * belongs to the caller, who removes it through a callback, so no state is kept here.
 */
import {View} from 'react-native'
import {swapService} from '@/core/container'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {RecentBridgeTx, RecentSendTx, RecentSwapTx} from '@/core/history/sent/txRecords'
import {type FormTx, openPendingTx} from '@/core/trade/openPendingTx'
import {TxStatusItem} from '@/features/history/TxStatusItem'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useShowFormEnd} from '@/ui/layout/ShowFormEnd'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/** A symbol of so few letters is never cut to make room for a long one. */
const SHORT_TEXT = 4

/** A transfer between chains has no detail of its own, so its row opens their history. */
type BridgeTx = {type: 'bridge'; data: RecentBridgeTx; openHistory: () => void}

type PendingTxItemProps = (FormTx | BridgeTx) & {
  /** Drops the record, and the row with it. */
  clearLocalPendingTxData: () => void
  isForMultipleAddress?: boolean
}

/** Under a form: its latest transaction while it is under way, and then its outcome until that is pressed. */
export function PendingTxItem(props: PendingTxItemProps) {
  const {styles} = useTheme2024({getStyle})
  const {status, address, hash, createdAt} = props.data
  // `fromSuccess` still counts as under way, so a record in that state is not dropped by a press.
  const isPending = status === 'pending' || status === 'fromSuccess'
  useShowFormEnd(hash, createdAt)

  // The record is dropped before its details are opened. That works because `props` still holds
  // the data of this render after the caller has cleared its own. For a settled transfer the
  // address is also passed to `swapService`.
  function open() {
    if (!isPending) {
      props.clearLocalPendingTxData()
      if (props.type === 'send') swapService.setOpenSwapHistoryTs(address)
    }
    // The check also narrows the union: in the other branch `props` is no longer a `BridgeTx`, as
    // `openPendingTx` requires.
    if (props.type === 'bridge') props.openHistory()
    else openPendingTx(props, props.isForMultipleAddress)
  }

  // The status item gets 0 for a failure and 1 for everything else. A pending transaction thus
  // gets 1 too, and `isPending` is what sets it apart.
  return (
    <View>
      <View style={styles.separator}>
        <View style={styles.line} />
        <View style={styles.dot} />
        <View style={styles.line} />
      </View>
      <TouchableView onPress={open} style={styles.row}>
        <View style={styles.tokens}>
          {props.type === 'send' ? <Sent {...props.data} /> : <Swapped {...props.data} />}
        </View>
        <TxStatusItem withText isPending={isPending} status={status === 'failed' ? 0 : 1} />
      </TouchableView>
    </View>
  )
}

/**
 * The record names its chain by `chainId`, whereas the avatar wants the server's id, so the chain
 * is looked up first. The prefix ends in a space: an amount formatted as `1.5` of a token ABC
 * reads `-1.5 ABC`.
 */
function Sent({token, amount, chainId}: RecentSendTx) {
  const chain = useFindChain({id: chainId})
  return <Token token={token} chain={chain?.serverId} prefix={`-${formatTokenAmount(amount)} `} />
}

/**
 * One layout serves both records, and each token brings its own chain, so the two badges of a
 * bridge can differ.
 */
function Swapped({fromToken, toToken}: RecentSwapTx | RecentBridgeTx) {
  const {styles} = useTheme2024({getStyle})
  return (
    <>
      <Token token={fromToken} chain={fromToken.chain} />
      <Text style={styles.text}>→</Text>
      <Token token={toToken} chain={toToken.chain} />
    </>
  )
}

function Token({token, chain, prefix = ''}: {token: TokenItem; chain: ChainServerId | undefined; prefix?: string}) {
  const {styles} = useTheme2024({getStyle})
  // The prefix counts towards the length. `ABC` has 3 characters and keeps its full width, while
  // `-1.5 ABC` has 8 and may be cut. A text of exactly 4 is still kept whole.
  const text = prefix + getTokenSymbol(token)
  return (
    <>
      <AssetAvatar recyclingKey={token.logo_url} logo={token.logo_url} chain={chain} size={25} chainSize={14} />
      <Text numberOfLines={1} style={[styles.text, text.length > SHORT_TEXT && styles.shrinking]}>
        {text}
      </Text>
    </>
  )
}

/**
 * `shrinking` undoes the `flexShrink: 0` of `text`, so it has to come after it in the style list.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  separator: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8},
  line: {flex: 1, height: 1, backgroundColor: colors2024['neutral-line']},
  dot: {width: 4, height: 4, borderRadius: 2, backgroundColor: colors2024['neutral-info']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48},
  tokens: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6},
  text: {...roundedFont(16, '700', 20), flexShrink: 0, color: colors2024['neutral-title-1']},
  shrinking: {flexShrink: 1},
}))
