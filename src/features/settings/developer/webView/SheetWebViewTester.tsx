/*
 * Holds a bottom sheet with the test dapp in a web view, for trying dapp requests inside a sheet.
 * The sheet's ref sits in a module-level atom, so the hook gives any caller the same handle that
 * the mounted component attaches to. The component must therefore be mounted before the sheet can
 * be presented.
 */
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import {atom, useAtomValue} from 'jotai'
import {createRef} from 'react'
import {StyleSheet} from 'react-native'
import {devLog} from '@/core/foundation/reports/devLog'
import {DappWebViewControl} from '@/features/browser/DappWebViewControl'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {useSheetModals} from '@/ui/sheets/useSheetModal'
import {TEST_DAPP_URL} from './useSheetWebViewTester'

/**
 * Created once, when the module loads. A ref made inside the hook would differ between the caller
 * and the sheet.
 */
const sheetModalRefAtom = atom({webviewTesterRef: createRef<BottomSheetModalMethods>()})

export function useSheetModalsOnSettingScreen() {
  return useSheetModals(useAtomValue(sheetModalRefAtom))
}

/** Shows the test dapp in a web view. No row opens it: a developer presents it from code. */
export function SheetWebViewTester() {
  const {sheetModalRefs, toggleShowSheetModal} = useSheetModalsOnSettingScreen()
  const {webviewTesterRef} = sheetModalRefs
  const {safeOffScreenTop} = useSafeSizes()

  function handleSheetChanges(index: number) {
    devLog('handleSheetChanges', index)
    // The bottom sheet library reports -1 when the sheet has closed, also after a swipe. Passing
    // that on keeps the modal helper in step with what is on screen.
    if (index === -1) void toggleShowSheetModal('webviewTesterRef', false)
  }

  // Dragging on the content does not move the sheet, which leaves vertical drags to the page for
  // scrolling.
  return (
    <AppBottomSheetModal
      ref={webviewTesterRef}
      snapPoints={[safeOffScreenTop]}
      enableContentPanningGesture={false}
      onChange={handleSheetChanges}
    >
      <AutoLockView as="BottomSheetView" style={styles.content}>
        <DappWebViewControl dappOrigin={TEST_DAPP_URL} />
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

const styles = StyleSheet.create({content: {flex: 1, paddingHorizontal: 20}})
