// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {createElement, type PropsWithChildren} from 'react'
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {notificationService} from '@/core/container'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {pass} from '@/core/foundation/query/renderQuery'
import {apisAppWin} from '@/core/foundation/sheets/globalSheets'
import {SheetHost} from '@/core/foundation/sheets/SheetHost'
import type {ApprovalData, ApprovalTask} from '@/core/provider/approval/ApprovalTask'
import {alice, ask, connectSite, openWallet, SITE} from '@/core/provider/testRequests'
import {isSenderInFront} from './isSenderInFront'
import {OwnApprovalContext, useApproval} from './useApproval'
import {useShownApproval} from './useShownApproval'

/**
 * Nothing is rendered from this host. The tests read its open sheets and tell it of dismissals.
 */
const host = new SheetHost({sheets: apisAppWin, snapPoints: {}, getApprovalComponent: () => undefined})
const openSheets = () =>
  getDefaultStore()
    .get(host.entriesAtom)
    .map(({id}) => id)
/**
 * An answer that names a further screen instead of approving: the request then waits in a popup of
 * its own.
 */
const HAND_OVER = {uiRequestComponent: 'PrivatekeyWaiting', type: alice.type}

/** Gives the signature, or the message of the refusal. */
const askToSign = (text: string) => ask('personal_sign', [text, alice.address]).catch(({message}) => message)

/**
 * The last entry is the sheet on top. `shown` reads the hook's result anew at each call, so it
 * follows the window from one request to the next.
 */
function mountTopSheet() {
  const id = openSheets().at(-1) ?? ''
  const {result} = renderHook(() => useShownApproval(id))
  return {id, shown: () => result.current.approval}
}

/**
 * Stands for a screen that belongs to one request. Its `resolve` and `reject` are taken from the
 * first render, so a test can still call them after the window has moved on.
 */
function mountScreen(value: ApprovalTask | null) {
  const wrapper = ({children}: PropsWithChildren) => createElement(OwnApprovalContext, {value}, children)
  const [, resolve, reject] = renderHook(useApproval, {wrapper}).result.current
  return {resolve, reject}
}

/**
 * Leaves two signature requests pending behind one window, with a screen for the first. The
 * answers are handed back unawaited, because they settle only once a test approves or refuses
 * them.
 */
async function queueTwo() {
  const answers = [askToSign('one'), askToSign('two')]
  await pass(0)
  const window = mountTopSheet()
  return {answers, window, screen: mountScreen(window.shown()), second: notificationService.approvals[1]}
}

beforeAll(openWallet)
beforeEach(() => {
  connectSite()
  vi.useFakeTimers()
})
afterEach(async () => {
  // A request left in the queue would reach the next test. The wait after it still needs the fake
  // clock, so the real timers return last.
  void notificationService.clear()
  await pass(1000)
  vi.useRealTimers()
})

it('keeps a second answer away from the next request, and closes the window after the last', async () => {
  const {answers, window, screen, second} = await queueTwo()
  // A double tap and a late refusal on the same screen. Only the first may count; if the others
  // went to whatever request is at the head of the queue, they would answer "two".
  await act(() => Promise.all([screen.resolve({}), screen.resolve({}), screen.reject()]))
  await pass(0)
  expect(await answers[0]).toMatch(/^0x/)
  expect(window.shown()).toBe(second)

  // The second request needs a screen of its own, since the first one can no longer answer
  // anything.
  await mountScreen(window.shown()).resolve({})
  await pass(0)
  expect(openSheets()).toEqual([])
})

it('opens one popup for the wait, whose dismissal refuses that request only', async () => {
  const {answers, window, screen, second} = await queueTwo()
  // Handing over twice must still open a single popup, so two sheets are open: the window and the
  // popup.
  await Promise.all([screen.resolve(HAND_OVER), screen.resolve(HAND_OVER)])
  await pass(0)
  expect(openSheets()).toHaveLength(2)
  const popup = mountTopSheet()
  const wait = popup.shown()
  expect(wait?.data.approvalComponent).toBe('PrivatekeyWaiting')

  // Dismissing the popup refuses the first request with "user cancel", while the window stays open
  // for the second.
  host.dismissed(popup.id)
  await pass(0)
  expect(await answers[0]).toBe('user cancel')
  expect(openSheets()).toEqual([window.id])
  expect(window.shown()).toBe(second)
  // The closed popup keeps the wait it was opened for and does not switch to the next request.
  expect(popup.shown()).toBe(wait)
})

it('closes the window when its screen cancels after the queue was emptied', async () => {
  const {screen} = await queueTwo()
  // The screen now holds a request that is no longer queued. Its `reject` must close the window
  // all the same.
  notificationService.rejectAllApprovals()
  await act(() => screen.reject())
  expect(openSheets()).toEqual([])
})

/**
 * The cases put this context either in `params.session` or directly in `params`; both places must
 * be read.
 */
const tab = (fromTabId: string) => ({$mobileCtx: {fromTabId}})

it.each<[string, ApprovalData, boolean]>([
  ['the wallet', {origin: INTERNAL_REQUEST_ORIGIN}, true],
  ['the tab in front, whatever its site', {origin: 'https://other.example', params: {session: tab('front')}}, true],
  ['the same site in another tab', {params: {origin: SITE, ...tab('behind')}}, true],
  ['a sub-domain in another tab', {origin: 'https://app.shop.example', params: tab('behind')}, false],
  ['nobody', {}, false],
])('a request of %s', (_, data, isShown) => {
  // The page in front has a path, so the site case passes only if origins are compared and not
  // whole addresses. A sub-domain is another origin and does not match.
  expect(isSenderInFront(data, {activeTabId: 'front', activeDappOrigin: `${SITE}/cart`})).toBe(isShown)
  if (data.origin === INTERNAL_REQUEST_ORIGIN) return
  // With no tab in front, neither the tab nor the site can match, so requests that did not come
  // from the wallet itself are not shown.
  expect(isSenderInFront(data, {activeTabId: null, activeDappOrigin: null})).toBe(false)
})
