/*
 * Lays out one transaction as a card: picture, title, mark, the other party and the changed
 * amounts. The facts arrive ready, so the card only distributes them: changes and approvals to the
 * picture, the counterpart to the line below the title. A failed transaction keeps its picture but
 * lists no amounts. The chain and the exchange lookup pass through to the line of the counterpart.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useAliasName} from '@/core/accounts/contacts/useAlias'
import type {ChainId, ChainServerId} from '@/core/foundation/chains/Chain'
import {ellipsisAddress} from '@/core/foundation/format/address'
import type {Counterpart, RowFacts} from '@/core/history/rows/RowFacts'
import type {GetCexInfoByAddress} from '@/core/history/useGetCexList'
import {HistoryRow} from '@/features/tokens/HistoryRow'
import {txChanges} from '@/features/tokens/txChanges'
import {Picture} from '@/platform/picture'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {getRowTextStyles} from './getRowTextStyles'
import {HistoryCard, type HistoryCardProps} from './HistoryCard'
import {HistoryItemTokenArea} from './HistoryItemTokenArea'

/**
 * Splits a shortened address after its dots: "0x12ab34...cd56ef" gives "0x12ab34..." and "cd56ef".
 * Names and aliases do not match and stay in one piece.
 */
const SHORT_ADDRESS = /^(0x\w{6}\.{3})(\w{6})$/
const DIRECTIONS = {from: 'page.transactions.detail.From', to: 'page.transactions.detail.To'} as const

/**
 * The chain may be given by either kind of id, and is handed to the icon in the form it came.
 */
interface CounterpartProps {
  chain: {chainId: ChainId} | {chainServerId: ChainServerId}
  getCexInfoByAddress?: GetCexInfoByAddress
}

interface TxCardProps extends HistoryCardProps, CounterpartProps {
  facts: RowFacts
  mark: ReactNode
  /** Then nothing has moved. */
  isFailed: boolean
}

/** The row of a transaction, whether it is from the remote history or was sent by this wallet. */
export function TxCard({facts, mark, isFailed, onPress, style, ...line}: TxCardProps) {
  const {type, title, counterpart, changes, approvals} = facts
  return (
    <HistoryCard onPress={onPress} style={style}>
      <HistoryRow
        picture={<HistoryItemTokenArea type={type} tokenChangeData={changes} tokenApproveData={approvals} />}
        title={title}
        mark={mark}
        subTitle={<CounterpartLine {...counterpart} {...line} />}
        {...txChanges(isFailed ? [] : changes)}
      />
    </HistoryCard>
  )
}

function CounterpartLine({direction, name, address = '', chain, getCexInfoByAddress}: Counterpart & CounterpartProps) {
  const {t} = useTranslation()
  const {styles: texts} = useTheme2024({getStyle: getRowTextStyles})
  const alias = useAliasName(address)
  // Looked up only for a counterpart that has both a direction and an address. Without the lookup
  // function no exchange is found.
  const exchange = direction && address ? getCexInfoByAddress?.(address) : undefined
  // The name comes first, then the alias, then the shortened address. For a known exchange the
  // name is passed over, so its logo stands beside the alias or address.
  const party = (!exchange && name) || alias || ellipsisAddress(address)
  return (
    <View style={styles.line}>
      <ChainIconImage {...chain} size={16} badgeSize={8} isShowRPCStatus />
      {direction && <Text style={[texts.minor, styles.small, styles.whole]}>{t(DIRECTIONS[direction])}</Text>}
      {exchange?.logo_url ? (
        <Picture label={exchange.name} source={{uri: exchange.logo_url}} style={styles.logo} />
      ) : null}
      <Party text={party} />
    </View>
  )
}

/** Where room is short an address keeps its end, by which people tell it from one that looks alike. */
function Party({text}: {text: string}) {
  const {styles: texts} = useTheme2024({getStyle: getRowTextStyles})
  // Without a match `exec` gives null, the empty array takes its place, and `start` falls back to
  // the whole text with no `end`. Only `start` may be cut with an ellipsis.
  const [, start = text, end] = SHORT_ADDRESS.exec(text) ?? []
  return (
    <View style={styles.party}>
      <Text numberOfLines={1} style={[texts.minor, styles.small, styles.shrinking]}>
        {start}
      </Text>
      {end && <Text style={[texts.minor, styles.small, styles.whole]}>{end}</Text>}
    </View>
  )
}

/**
 * `small` has to follow `texts.minor` in the style arrays, or the size of 14 there would win over
 * 13.
 */
const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  logo: {width: 14, height: 14, borderRadius: 4},
  party: {flexShrink: 1, flexDirection: 'row'},
  // So a whole address fits beside most values, also on a phone of 360 points.
  small: {fontSize: 13},
  shrinking: {flexShrink: 1},
  whole: {flexShrink: 0},
})
