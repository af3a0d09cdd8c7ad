import type {ReactElement} from 'react'
import {useTranslation} from 'react-i18next'
import {FlatList, StyleSheet, View} from 'react-native'
import type {VerifiedQueue} from '@/core/safe/queue/useVerifiedQueue'
import type {QueueSafe} from '@/core/safe/queue/verifiedRecords'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Spin} from '@/ui/components/Spin'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useOnReturn} from '@/ui/navigation/useOnReturn'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {QueueNotice} from './QueueNotice'

const IconLoadFailed = glyphIcon('wifiOff', {size: 32})

interface QueueListProps<Row> {
  queue: VerifiedQueue<Row>
  /** The group with its texts for loading and for nothing. */
  texts: 'page.safeQueue' | 'page.safeMessageQueue'
  keyOf: (row: Row) => string
  renderRow: (row: Row, safe: QueueSafe) => ReactElement
}

/** The cards of one chain's queue, or why there are none. */
export function QueueList<Row>({queue, texts, keyOf, renderRow}: QueueListProps<Row>) {
  const {safeOffBottom} = useSafeSizes()
  const {checked} = queue
  // Other owners may have gone on while the person was elsewhere, also since a read that is still under way. A reload takes
  // that one's place, but only waits for the very first, whose answer may then be old.
  useOnReturn(async () => {
    await queue.reload()
    if (!checked) await queue.reload()
  })
  if (!checked?.rows.length) return <NoRows queue={queue} texts={texts} />
  return (
    <FlatList
      data={checked.rows}
      keyExtractor={keyOf}
      renderItem={({item}) => renderRow(item, checked.safe)}
      ListHeaderComponent={queue.hasFailed ? <LoadFailure onRetry={queue.reload} /> : null}
      contentContainerStyle={[styles.list, {paddingBottom: 20 + safeOffBottom}]}
    />
  )
}

function NoRows({queue, texts}: Pick<QueueListProps<unknown>, 'queue' | 'texts'>) {
  const {t} = useTranslation()
  const color = useThemeColors()['neutral-body']
  if (queue.hasFailed) {
    return (
      <View style={styles.notice}>
        <IconLoadFailed color={color} />
        <LoadFailure onRetry={queue.reload} style={styles.failure} />
      </View>
    )
  }
  return (
    <QueueNotice
      icon={queue.isLoading ? <Spin color={color} style={styles.spinner} /> : undefined}
      text={t(`${texts}.${queue.isLoading ? 'loading' : 'noData'}`)}
    />
  )
}

const styles = StyleSheet.create({
  list: {gap: 16, paddingTop: 8, paddingHorizontal: 20},
  notice: {alignItems: 'center', gap: 12, paddingTop: 120, paddingHorizontal: 20},
  failure: {paddingTop: 0},
  spinner: {width: 20, height: 20},
})
