// @vitest-environment happy-dom
import {act, render} from '@testing-library/react'
import {useId} from 'react'
import {expect, it, vi} from 'vitest'
import {notificationService} from '@/core/container'
import type {WebViewProps} from '@/platform/webView'
import {DappWebViewControl} from './DappWebViewControl'

/**
 * Filled by the mocked web view on render and read by the test. vi.hoisted creates it before the
 * vi.mock factories, which Vitest lifts above the imports.
 */
const shown = vi.hoisted(() => ({id: '', props: {} as WebViewProps}))

vi.mock('react-native', () => import('react-native-web'))
vi.mock('@/ui/layout/useSafeSizes', () => ({useSafeSizes: () => ({androidOnlyBottomOffset: 0})}))
// A plain HTML element as the component, so the children still render.
vi.mock('@/ui/sheets/AutoLockView', () => ({AutoLockView: 'main'}))
vi.mock('./webview/BottomNavControl', () => ({BottomNavControl: () => null}))
vi.mock('./webview/DappHeader', () => ({DappHeader: () => null}))
vi.mock('@/ui/sheets/DappNavCardBottomSheetModal', () => ({DappNavCardBottomSheetModal: () => null}))
vi.mock('./webview/DappWebView', () => ({
  DappWebView(props: WebViewProps) {
    // useId stays the same while the component is mounted and differs after a remount, which makes
    // it a mark of the instance.
    Object.assign(shown, {id: useId(), props})
    return null
  },
}))

it('begins anew when the phone has ended the page, which nobody can pay any more', async () => {
  const origin = 'https://shop.test'
  render(<DappWebViewControl dappOrigin={origin} dappTabId="tab" />)
  // Keeps the first id, since the shared object is overwritten by later renders.
  const {id, props} = shown
  act(() => props.onLoadStart?.({url: origin, title: 'Shop', loading: true, canGoBack: false, canGoForward: false}))
  const params = {origin, $mobileCtx: {fromTabId: 'tab'}}
  // The request has to be pending before the process ends, or there would be nothing to refuse.
  const refused = expect(notificationService.requestApproval({approvalComponent: 'SignText', params})).rejects
  act(() => props.onProcessGone?.())
  await refused.toMatchObject({code: 4001})
  // A different id proves that the web view was mounted anew and not just rendered again.
  expect(shown.id).not.toBe(id)
})
