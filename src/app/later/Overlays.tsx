/*
 * Draws a fixed set of views that take no properties, so each finds out for itself when to show.
 * ScreenRoot puts them inside the navigation once the later code is there, and they are mounted
 * anew together with it.
 */
import {AliasNameEditModal} from '@/features/accounts/AliasNameEditModal'
import {DuplicateAddressModal} from '@/features/accounts/DuplicateAddressModal'
import {QrCodeModal} from '@/features/accounts/QrCodeModal'
import {FloatViewAutoLockCount} from '@/features/auth/autoLock/FloatViewAutoLockCount'
import {BackgroundSecureBlurView} from '@/features/auth/protection/BackgroundSecureBlurView'
import {BiometricsStubModal} from '@/features/auth/protection/BiometricsStubModal'
import {GlobalSecurityTipStubModal} from '@/features/auth/protection/GlobalSecurityTipStubModal'
import {WebViewControlPreload} from '@/features/browser/webview/WebViewControlPreload'
import {GlobalMiniApproval} from '@/features/signing/GlobalMiniApproval'
import {LateEndings} from '@/features/signing/LateEndings'
import {ApprovalTokenDetailSheetModalStub} from '@/features/tokens/ApprovalTokenDetailSheetModalStub'

/** Drawn over the screens all the time, later ones above earlier ones: modals that wait for their moment. */
export function Overlays() {
  // The order matters: the blur comes after the modals so that it covers them too, and only the
  // auto-lock count stays above it. A new modal belongs before the blur, or its content stays
  // readable over it.
  return (
    <>
      <WebViewControlPreload />
      <ApprovalTokenDetailSheetModalStub />
      <GlobalMiniApproval />
      <LateEndings />
      <DuplicateAddressModal />
      <AliasNameEditModal />
      <QrCodeModal />
      <BiometricsStubModal />
      <GlobalSecurityTipStubModal />
      <BackgroundSecureBlurView />
      <FloatViewAutoLockCount />
    </>
  )
}
