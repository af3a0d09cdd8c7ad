/*
 * Holds the frame of a trade history and the list inside it, as two components that the caller
 * puts together. `TradeHistorySheet` draws the sheet, its title and the account, and takes the
 * list as `children`. `TradeHistoryList` knows nothing of swaps or bridges: it gets a paged
 * history and functions that give the key, the pending state and the row of an order. It shows
 * placeholders, rows, an empty text or a failure, depending on that history.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import type {ReactElement, ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {partition} from '@/core/foundation/lists'
import type {PagedOrders} from '@/core/history/usePagedOrders'
import {Empty} from '@/features/history/Empty'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {ModalLayouts} from '@/ui/layout/layouts'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Ten placeholders of height 74 with gaps of 8 take up 10 × 74 + 9 × 8 = 812.
 */
const PLACEHOLDERS = Array.from({length: 10}, (_, index) => index)

interface TradeHistorySheetProps {
  visible: boolean
  /** Called once the sheet is gone, whichever way. */
  onClose: () => void
  title: string
  /** Reads the history and draws a `TradeHistoryList`. It exists only while the sheet is open. */
  children: ReactNode
}

/** The past trades of the account for which a form acts. */
export function TradeHistorySheet({visible, onClose, title, children}: TradeHistorySheetProps) {
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  const sheet = useControlledSheet(visible)
  // Without an account the header shows the title alone, and the children are drawn all the same.
  // An empty alias falls back to the shortened address, as `||` is used and not `??`.
  const account = useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[ModalLayouts.defaultHeightPercentText]}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: isLight ? 'bg2' : 'bg1'})}
    >
      <AutoLockView style={styles.body}>
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {account && (
            <View style={styles.account}>
              <WalletIcon type={account.brandName} address={account.address} width={18} height={18} />
              <Text numberOfLines={1} style={styles.name}>
                {account.aliasName || ellipsisAddress(account.address)}
              </Text>
            </View>
          )}
        </View>
        {children}
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

interface TradeHistoryListProps<Order> {
  history: PagedOrders<Order>
  /**
   * Becomes the list's key extractor, so it must be unique among pending and finished orders
   * together, which share one list.
   */
  keyOf: (order: Order) => string
  /** Those stand first. */
  isPending: (order: Order) => boolean
  renderRow: (order: Order) => ReactElement
}

/**
 * Pending orders move to the front at each render: of A done, B pending and C done, B is drawn
 * first. Once B is no longer pending, it goes back among the others.
 */
export function TradeHistoryList<Order>({history, keyOf, isPending, renderRow}: TradeHistoryListProps<Order>) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  const {txList, loading, isError, noMore, loadMore, reload} = history
  // Replaces the whole list, so `loading` should stand for the first read. Further pages show the
  // spinner in the footer instead.
  if (loading) {
    return (
      <View role="progressbar" aria-label={t('global.loading')} style={styles.rows}>
        {PLACEHOLDERS.map(index => (
          <Skeleton key={index} width="100%" height={74} borderRadius={16} style={styles.placeholder} />
        ))}
      </View>
    )
  }
  // Stands in the footer as long as there may be more pages, and goes once `noMore` is set.
  const spinner = noMore ? null : <ActivityIndicator aria-label={t('global.loading')} />
  // After an error, scrolling no longer loads, so a failing page is not asked for again and again;
  // the user must press retry. That goes on with `loadMore` if some orders are there, and starts
  // over with `reload` if none were read. The empty text is held back too, as a failed read does
  // not show that there are no records. The threshold of 0.6 starts loading early: in a list 500
  // high, 300 before the end.
  return (
    <BottomSheetFlatList<Order>
      data={partition(txList?.list ?? [], isPending).flat()}
      keyExtractor={keyOf}
      renderItem={({item}: {item: Order}) => renderRow(item)}
      onEndReached={isError ? undefined : loadMore}
      onEndReachedThreshold={0.6}
      ListEmptyComponent={isError ? null : <Empty title={t('page.swap.no-transaction-records')} style={styles.empty} />}
      ListFooterComponent={isError ? <LoadFailure onRetry={txList ? loadMore : reload} /> : spinner}
      contentContainerStyle={[styles.rows, {paddingBottom: 24 + bottom}]}
    />
  )
}

/**
 * `rows` serves both the placeholders and the real list, so orders appear where their placeholders
 * stood. `name` shrinks within the full width at most, so a long alias is cut while the wallet
 * icon keeps its size.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  body: {flex: 1, overflow: 'hidden'},
  header: {alignItems: 'center', gap: 6, paddingHorizontal: 20, paddingBottom: 16},
  title: {...roundedFont(20, '800', 24), color: colors2024['neutral-title-1']},
  account: {flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%'},
  name: {...roundedFont(16, '500', 20), flexShrink: 1, color: colors2024['neutral-body']},
  rows: {gap: 8, paddingHorizontal: 16},
  // The colour of a row: the usual one is the sheet's own in the light theme.
  placeholder: {backgroundColor: cardColor({colors2024, isLight})},
  empty: {paddingTop: 120},
}))
