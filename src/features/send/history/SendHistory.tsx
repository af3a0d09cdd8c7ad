/*
 * Draws a bottom sheet of sent transactions, with their date headers and, in single-account use, a
 * line naming the sender. The `visible` prop drives the sheet, and a dismissal goes back to the
 * caller through `onClose`. One flag, `isForMultipleAddress`, runs through the whole tree: it
 * decides whether the sender is named, which history the list asks for and whose result marks are
 * cleared. The list takes its entries from `useRecentSend` and clears the marks in an effect, so
 * after it has rendered.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {transactionHistoryService} from '@/core/container'
import {ellipsisAddress} from '@/core/foundation/format/address'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {type DatedEntry, transactionKey} from '@/core/history/list/listEntries'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import {useRecentSend} from '@/core/history/sent/useRecentSend'
import {useGetCexList} from '@/core/history/useGetCexList'
import {DateHeader} from '@/features/history/DateHeader'
import {Empty} from '@/features/history/Empty'
import {TransactionItem} from '@/features/history/TransactionItem'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Text} from '@/ui/components/Text'
import {ModalLayouts} from '@/ui/layout/layouts'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

type Entry = DatedEntry<TransactionGroup>

/**
 * Apart from `onClose`, these props are meant for the rows: `SendList` spreads them into each
 * `TransactionItem`.
 */
interface SendListProps extends Pick<RouteParams['HistoryLocalDetail'], 'isForMultipleAddress' | 'onPressBottomBtn'> {
  onClose: () => void
}

/** The sheet with the tokens that were sent from this device. Each opening reads them anew. */
export function SendHistory(props: SendListProps & {visible: boolean; title?: string}) {
  // The default takes `isForMultipleAddress` out of `list`, so it has to be handed to `SendList`
  // again below. Without that, a caller that omits it would get no sender line, as for many
  // accounts, but a list that reads the flag as undefined.
  const {visible, title, isForMultipleAddress = true, ...list} = props
  const {t} = useTranslation()
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  // Opening and closing go through this ref. `onDismiss` has to reach the caller as well, or its
  // flag would stay true after a swipe and setting it to true again would change nothing.
  const sheet = useControlledSheet(visible)
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[ModalLayouts.defaultHeightPercentText]}
      onDismiss={list.onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: isLight ? 'bg2' : 'bg1'})}
    >
      <AutoLockView style={styles.body}>
        <Text role="heading" style={styles.title}>
          {title ?? t('page.sendPoly.SendHistory')}
        </Text>
        {!isForMultipleAddress && <Sender />}
        <SendList {...list} isForMultipleAddress={isForMultipleAddress} />
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

function Sender() {
  const {styles} = useTheme2024({getStyle})
  const {finalSceneCurrentAccount: account} = useSceneAccountInfo({forScene: 'MakeTransactionAbout'})
  // With no current account in this scene the line is left out. Below, `||` makes an empty alias
  // fall back to the shortened address too.
  if (!account) return null
  return (
    <View style={styles.sender}>
      <WalletIcon type={account.brandName} address={account.address} width={18} height={18} borderRadius={4} />
      <Text numberOfLines={1} style={styles.senderName}>
        {account.aliasName || ellipsisAddress(account.address)}
      </Text>
    </View>
  )
}

/**
 * `onClose` is split off because the row knows it under another name, `closeHistoryPopup`; the
 * rest fits the row's props as it is.
 */
function SendList({onClose, ...row}: SendListProps) {
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  const {markedList} = useRecentSend({useAllHistory: row.isForMultipleAddress})
  const {getCexInfoByAddress} = useGetCexList()
  useClearSendMarks(row.isForMultipleAddress)

  // The date header is drawn inside the row of the entry flagged `isDateStart`, so the list stays
  // flat and needs no sections.
  const renderItem = ({item: {data, time, isDateStart}}: {item: Entry}) => (
    <View style={styles.row}>
      {isDateStart && <DateHeader time={time} />}
      <TransactionItem
        {...row}
        data={data}
        isInSendHistory
        closeHistoryPopup={onClose}
        getCexInfoByAddress={getCexInfoByAddress}
      />
    </View>
  )

  // The list comes from the bottom sheet library so that its scrolling works together with
  // dragging the sheet. The bottom padding adds the safe area: an inset of 34 gives 24 + 34 = 58.
  return (
    <BottomSheetFlatList<Entry>
      data={markedList}
      keyExtractor={({data}: Entry) => transactionKey(data)}
      renderItem={renderItem}
      windowSize={5}
      ListEmptyComponent={<Empty style={styles.empty} />}
      contentContainerStyle={{paddingHorizontal: 16, paddingBottom: 24 + bottom}}
    />
  )
}

/** The results that the list shows are no longer new. */
function useClearSendMarks(isOfAll: boolean | undefined) {
  const {finalSceneCurrentAccount: account} = useSceneAccountInfo({forScene: 'MakeTransactionAbout'})
  // Undefined stands for all accounts. A single address is put in lower case, so a mere difference
  // in letter case does not run the effect again.
  const address = isOfAll ? undefined : account?.address.toLowerCase()
  useEffect(() => transactionHistoryService.clearSendSuccessAndFailList(address), [address])
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flex: 1, gap: 6},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  sender: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 20},
  senderName: {...roundedFont(16, '500', 20), flexShrink: 1, color: colors2024['neutral-body']},
  row: {paddingBottom: 8},
  empty: {paddingTop: 140},
}))
