/*
 * Shows the funding choices of EmptyTokenRow in a scrollable bottom sheet. useFundingActions
 * supplies the three handlers, and each is wrapped so that a press first closes the sheet through
 * onClose and then starts the chosen action.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {StyleSheet} from 'react-native'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {EmptyTokenRow} from '../assetList/EmptyTokenRow'
import {useFundingActions} from '../assetList/useFundingActions'

/** The ways to put funds into the wallet: those that an empty list of assets offers, but for all addresses. */
export function FundYourWallet({onClose}: SheetProps['FOUND_YOUR_WALLET_GUIDE']) {
  const {safeOffBottom} = useSafeSizes()
  const {onImport, onReceive, onBuy} = useFundingActions()
  // Runs onClose before open, so that the sheet has been told to close by the time the next step
  // begins, and passes on what open returns.
  const closeAnd = (open: () => unknown) => () => {
    onClose()
    return open()
  }
  return (
    <AutoLockView style={styles.sheet}>
      <BottomSheetScrollView contentContainerStyle={styles.content}>
        <EmptyTokenRow
          style={[styles.panel, {paddingBottom: Math.max(safeOffBottom, 20)}]}
          onImport={closeAnd(onImport)}
          onReceive={closeAnd(onReceive)}
          onBuy={closeAnd(onBuy)}
        />
      </BottomSheetScrollView>
    </AutoLockView>
  )
}

const styles = StyleSheet.create({
  sheet: {flex: 1},
  content: {flexGrow: 1},
  panel: {flexGrow: 1, paddingTop: 24, paddingHorizontal: 16, borderRadius: 0},
})
