/** The developers' testers, to which no row of the app leads. */
import {getDefaultStore} from 'jotai'
import type {ReactNode} from 'react'
import {useSheetModalsOnSettingScreen} from '@/features/settings/developer/webView/SheetWebViewTester'
import {useSheetWebViewTester} from '@/features/settings/developer/webView/useSheetWebViewTester'
import {ProviderControllerTester} from '@/features/testkits/providerTester/ProviderControllerTester'
import {Button} from '@/ui/components/Button'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {STAGE_ROUTE, stageAtom} from './stage'
import {openRoute} from './steer'

export const showProviderTester = () => show(<ProviderControllerTester />)

/** Open the settings first: they hold the sheet. */
export const showWebViewTester = () => show(<WebViewTesterButtons />)

/**
 * Sets the atom before navigating, so the stage route has its content when it opens. The atom
 * holds one value: a new bench replaces the earlier one, or a gallery section left there by
 * `showGallerySection`.
 */
function show(bench: ReactNode) {
  getDefaultStore().set(stageAtom, {bench})
  openRoute(STAGE_ROUTE)
}

/**
 * A component of its own because both hooks may run only while React renders, which
 * `showWebViewTester` does not do. Nothing opens on mount; the work waits for a press.
 */
function WebViewTesterButtons() {
  const {toggleShowSheetModal} = useSheetModalsOnSettingScreen()
  const {openMetaMaskTestDapp} = useSheetWebViewTester()
  return (
    <NormalScreenContainer2024 style={{gap: 12}}>
      <Button title="Open the test dapp" onPress={openMetaMaskTestDapp} />
      <Button title="Present the sheet" onPress={() => toggleShowSheetModal('webviewTesterRef', true)} />
    </NormalScreenContainer2024>
  )
}
