/*
 * Registers the two legal sheets under their names and offers functions that open them by those
 * names. Registration happens as a side effect of importing the module, so the import has to come
 * before the first opening.
 */
import {lazy} from 'react'
import {createGlobalBottomSheetModal2024} from '@/core/foundation/sheets/globalSheets2024'
import {settings} from '@/platform/settings'
import {registerSheetView} from '../sheets/sheetViews'

const UserAgreementLikeModalInner = lazy(async () => ({
  default: (await import('./UserAgreementLikeModalInner')).UserAgreementLikeModalInner,
}))

/**
 * Has the address built in, because the sheet is opened by name alone and passes no `uri`.
 */
function TipTermOfUseModalInner() {
  return <UserAgreementLikeModalInner uri={`${settings.FERNO_WEBSITE_URL}/docs/terms-of-use`} />
}

function TipPrivacyPolicyInner() {
  return <UserAgreementLikeModalInner uri={`${settings.FERNO_WEBSITE_URL}/docs/privacy`} />
}

// These names have to equal those that `view` accepts; the name is the only link between opening
// and content.
registerSheetView('TIP_TERM_OF_USE', TipTermOfUseModalInner)
registerSheetView('TIP_PRIVACY_POLICY', TipPrivacyPolicyInner)

function view(name: 'TIP_TERM_OF_USE' | 'TIP_PRIVACY_POLICY') {
  createGlobalBottomSheetModal2024({
    name,
    title: '',
    bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true},
  })
}

/** Opens the legal texts over the screen. */
export function useShowUserAgreementLikeModal() {
  // Both functions are new at each call, so effects should not depend on their identity.
  return {viewTermsOfUse: () => view('TIP_TERM_OF_USE'), viewPrivacyPolicy: () => view('TIP_PRIVACY_POLICY')}
}
