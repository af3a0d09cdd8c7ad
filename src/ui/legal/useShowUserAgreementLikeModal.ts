/*
 * Opens a legal text by the name of its sheet, without importing the sheet's content. Both sheets
 * can be dragged shut, also from their content.
 */
import {createGlobalBottomSheetModal2024} from '@/core/foundation/sheets/globalSheets2024'

function view(name: 'TIP_TERM_OF_USE' | 'TIP_PRIVACY_POLICY') {
  createGlobalBottomSheetModal2024({
    name,
    bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true},
  })
}

/** Opens the legal texts over the screen. */
export function useShowUserAgreementLikeModal() {
  // Uses no React state, but makes new functions at each call, so they are poor members of a
  // dependency list.
  return {viewTermsOfUse: () => view('TIP_TERM_OF_USE'), viewPrivacyPolicy: () => view('TIP_PRIVACY_POLICY')}
}
