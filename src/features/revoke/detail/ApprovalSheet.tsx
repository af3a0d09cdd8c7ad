/*
 * Lets the user look through the entries of one approval item in a bottom sheet, tick them and
 * revoke what is ticked. `useItemSelection` gets the item and the ticks of the page, and its
 * result is the one state that the rows, the select-all button and the revoke button share. `Rows`
 * pages through the entries, while the button at the foot hands the ticked ones to `revoke.run`.
 * `isOpen` drives the sheet from here, and `onClose` is passed as the sheet's dismiss handler.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {ApprovalItem, ContractApprovalListItem} from '@/core/revoke/approvals/ApprovalItem'
import {encodeApprovalSpenderKey} from '@/core/revoke/selection/RevokeItem'
import {
  entriesOf,
  parseApprovalSpenderSelection,
  type RevokeSelection,
  type Selection,
  useItemSelection,
} from '@/core/revoke/selection/revokeSelection'
import {MiniButton} from '@/ui/components/MiniButton'
import {Text} from '@/ui/components/Text'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {RevokeAction} from '../page/useBatchRevoke'
import {NextPageFooter, usePsudoPagination} from '../parts/paging'
import {RevokeButton} from '../parts/RevokeButton'
import {ApprovalRow} from './ApprovalRow'
import {DetailCard} from './DetailCard'

/**
 * `shows` names the side of an approval that a row has to tell: under a contract that is the
 * asset, under an asset it is the spender. `as const` keeps `heading` a literal, so the
 * translation key built from it stays a known key instead of a plain string.
 */
const OF_CONTRACT = {pageSize: 15, delay: 150, heading: 'approvedContracts', shows: 'asset'} as const
const OF_ASSET = {pageSize: 20, delay: 50, heading: 'approvedAssets', shows: 'spender'} as const

interface ApprovalSheetProps {
  item: ApprovalItem
  /** What is ticked in the tab that opened it. */
  ofPage: Selection
  revoke: RevokeAction
  /** Called once the sheet is gone, whichever way. */
  onClose: () => void
}

/** All that one contract may take, or everybody who may take one asset. */
export function ApprovalSheet({item, ofPage, revoke, onClose}: ApprovalSheetProps) {
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  // Starts as true, so mounting the component is what asks for the sheet. Nothing here sets it
  // back to true after a close.
  const [isOpen, setIsOpen] = useState(true)
  const sheet = useControlledSheet(isOpen)
  const revokes = useItemSelection(item, ofPage)
  const {selection} = revokes

  async function revokeTicked() {
    // With two or more ticked the sheet starts to close before the run, because for accounts with
    // mini approval such a run navigates to the batch screen. With one ticked it stays up until
    // the run is over. When the user refuses, the run still ends normally, so the sheet closes
    // then too.
    if (Object.keys(selection).length > 1) setIsOpen(false)
    await revoke.run(selection)
    setIsOpen(false)
  }

  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={['75%']}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: isLight ? 'bg2' : 'bg1'})}
    >
      <AutoLockView style={styles.body}>
        <Rows item={item} revokes={revokes} />
        <RevokeButton selection={selection} loading={revoke.isBusy} onPress={revokeTicked} />
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

function Rows({item, revokes}: {item: ApprovalItem; revokes: RevokeSelection}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const variant = item.type === 'contract' ? OF_CONTRACT : OF_ASSET
  const entries = entriesOf(item)
  // The pager decides how many rows are drawn, but select-all works on `entries`, the full list.
  // For a contract with 40 approvals and a page size of 15, one tap ticks all 40, including those
  // not scrolled to yet.
  const pager = usePsudoPagination(entries, variant)
  const {isSelectedAll} = parseApprovalSpenderSelection(item, revokes.selection)
  // A tick changes neither `data` nor its rows, so the selection goes in as `extraData`; without
  // it the list could keep drawing stale checkboxes. The footer needs more entries than fit one
  // page: a contract with 15 gets none, one with 16 does.
  return (
    <BottomSheetFlatList<ContractApprovalListItem>
      data={pager.fallList}
      extraData={revokes.selection}
      keyExtractor={encodeApprovalSpenderKey}
      renderItem={({item: entry}: {item: ContractApprovalListItem}) => (
        <ApprovalRow entry={entry} shows={variant.shows} revokes={revokes} />
      )}
      onEndReached={pager.simulateLoadNext}
      onEndReachedThreshold={0.3}
      contentContainerStyle={styles.rows}
      ListHeaderComponent={
        <>
          <DetailCard item={item} />
          <View style={styles.headingLine}>
            <Text role="heading" style={styles.heading}>
              {t(`page.approvals.${variant.heading}`)}
            </Text>
            <MiniButton
              title={t(isSelectedAll ? 'page.approvals.unselectAll' : 'page.approvals.selectAll')}
              onPress={() => revokes.select(entries, !isSelectedAll)}
              style={styles.selectAll}
              textStyle={styles.selectAllText}
            />
          </View>
        </>
      }
      ListFooterComponent={
        entries.length > variant.pageSize ? <NextPageFooter isFetching={pager.isFetchingNextPage} /> : null
      }
    />
  )
}

/**
 * `heading` takes the free width with `flex: 1`, which pushes the select-all button to the right
 * edge.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flex: 1, overflow: 'hidden'},
  rows: {gap: 8, paddingTop: 8, paddingHorizontal: 16},
  headingLine: {flexDirection: 'row', alignItems: 'center', marginTop: 20, paddingLeft: 4},
  heading: {...roundedFont(14, '500', 18), flex: 1, color: colors2024['neutral-body']},
  selectAll: {backgroundColor: 'transparent'},
  selectAllText: {color: colors2024['neutral-title-1']},
}))
