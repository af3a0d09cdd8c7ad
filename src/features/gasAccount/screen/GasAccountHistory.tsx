/*
 * Shows the gas account's history as one scrolling list, with payments still under way marked as
 * pending. Loaded entries and uncredited payments are merged into rows before rendering, and each
 * row is drawn by its pending state and sign. The list's footer stands for everything that is not
 * a row: loading, failure, the next page or an empty history. Reaching the end asks for more,
 * unless an error is waiting for a retry.
 */
import {useTranslation} from 'react-i18next'
import {FlatList, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {sinceTime} from '@/core/foundation/format/time'
import {EMPTY_HISTORY, type HistoryRow, toHistoryRows} from '@/core/gasAccount/historySet'
import {useGasAccountHistory} from '@/core/gasAccount/useGasAccountHistory'
import {useUncreditedPayments} from '@/core/gasAccount/useUncreditedPayments'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Skeleton} from '@/ui/components/Skeleton'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const ClockIcon = glyphIcon('clock')
/**
 * Ten placeholders for the first load; the numbers serve merely as React keys.
 */
const SKELETONS = Array.from({length: 10}, (_, index) => index)

/** What is under way, and below it what the gas account has received and paid. */
export function GasAccountHistory() {
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  const {txList, loading, loadingMore, error, reload, loadMore, noMore} = useGasAccountHistory()
  // Until the history has arrived an empty one stands in, so payments under way can already be
  // shown.
  const rows = toHistoryRows(txList ?? EMPTY_HISTORY, useUncreditedPayments())

  // The order of the checks decides. A failure counts once nothing is in flight; then comes the
  // first load, with its placeholders below any pending rows. After that, existing rows get one
  // placeholder until the last page is in, and just an empty list reaches the notice.
  function footer() {
    // When the last page is already in, there is no next page to ask for, so the retry loads the
    // list anew; otherwise it repeats the request for more.
    if (error && !loading && !loadingMore) return <LoadFailure onRetry={noMore ? reload : loadMore} />
    if (loading && !txList) return SKELETONS.map(index => <LoadingItem key={index} />)
    if (rows.length) return noMore ? null : <LoadingItem />
    return <NoHistory />
  }
  // `onEndReached` is dropped on an error, so scrolling does not repeat a failing request and the
  // retry button decides. The threshold of 0.6 means that loading starts when the end is within
  // 0.6 of the visible length. `key` is taken out of the row because React reserves that name and
  // does not pass it on as a prop.
  return (
    <View style={[styles.card, {marginBottom: 12 + bottom}]}>
      <FlatList
        data={rows}
        keyExtractor={({key}) => key}
        renderItem={({item: {key: _, ...row}}) => <HistoryItem {...row} />}
        ListFooterComponent={<View>{footer()}</View>}
        onEndReached={error ? undefined : loadMore}
        onEndReachedThreshold={0.6}
      />
    </View>
  )
}

/**
 * A pending row shows what kind of payment it is in place of its time: "+" reads as a deposit, any
 * other sign as a withdrawal. The sign is put before the formatted amount, so `value` is expected
 * without one.
 */
function HistoryItem({time, isPending, sign, value}: Omit<HistoryRow, 'key'>) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View testID="gas-account-entry" style={[styles.row, isPending && styles.pendingRow]}>
      {isPending ? (
        <View style={styles.pill}>
          <Spin color={colors2024['orange-default']} style={styles.spinner} />
          <Text style={styles.pillText}>
            {t(sign === '+' ? 'page.gasAccount.deposit' : 'page.gasAccount.withdraw')}
          </Text>
        </View>
      ) : (
        <Text style={styles.muted}>{sinceTime(time, t)}</Text>
      )}
      <Text style={styles.value}>{sign + formatUsdValue(value)}</Text>
    </View>
  )
}

/**
 * Uses the same row style as a settled entry, so the height stays at 50 when the real row takes
 * over.
 */
function LoadingItem() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <Skeleton width={68} height={16} />
      <Skeleton width={68} height={16} />
    </View>
  )
}

function NoHistory() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.empty}>
      <EmptyPicture Icon={ClockIcon} />
      <Text style={styles.muted}>{t('page.gasAccount.history.noHistory')}</Text>
    </View>
  )
}

/**
 * `marginBottom` overrides the `margin` of 16 at the lower edge: an inset of 34 gives 46.
 * `pendingRow` must come after `row` in the style array for its height of 64 to win over 50.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    flex: 1,
    margin: 16,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 24,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 50, paddingHorizontal: 20},
  pendingRow: {height: 64},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: colors2024['orange-light-1'],
  },
  spinner: {width: 16, height: 16},
  pillText: {...roundedFont(15, '700', 20), color: colors2024['neutral-title-1']},
  muted: {...roundedFont(15, '500', 20), color: colors2024['neutral-foot']},
  value: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  empty: {height: 254, alignItems: 'center', justifyContent: 'center', gap: 12},
}))
