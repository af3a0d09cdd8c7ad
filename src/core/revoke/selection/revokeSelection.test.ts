// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {FRIEND, SENDER, STRANGER} from '@/core/actions/samples/sampleParties'
import {transactionHistoryService} from '@/core/container'
import {FailedCode} from '@/core/signing/send/FailedCode'
import {buildTx} from '../apiApprovals'
import {approvedToken, listsOf, sampleSpender} from '../approvals/sampleApprovals'
import {BatchRevokeTask} from '../batch/BatchRevokeTask'
import {revokeRow} from '../batch/revokeRow'
import {toRevokeItem} from './RevokeItem'
import {entriesOf, forgetChoices, useItemSelection, useRevokeSelection} from './revokeSelection'
import {untickPending} from './untickPending'

vi.mock('../batch/revokeRow')

const CONTRACT = '0xc0de000000000000000000000000000000000001'

const load = (...spenders: string[]) =>
  listsOf([
    approvedToken(
      '0xa',
      spenders.map(id => sampleSpender(id, {risk_level: id.startsWith('risky') ? 'danger' : 'safe'})),
    ),
  ])

it('unticks in both tabs what a batch has revoked, which may be listed still, also when its page is opened again', async () => {
  const all = load('risky', 'plain')
  const {result, unmount} = renderHook(lists => useRevokeSelection('0xa', lists), {initialProps: {all, shown: all}})
  const counts = () => [result.current.contract, result.current.assets].map(tab => Object.keys(tab.selection).length)
  act(() => result.current.contract.select(all.contract.flatMap(entriesOf), true))
  act(() => result.current.assets.select(all.assets.flatMap(entriesOf), true))
  expect(counts()).toEqual([2, 2])

  vi.mocked(revokeRow).mockResolvedValueOnce({status: 'fail', failedCode: FailedCode.DefaultFailed, failedReason: ''})
  vi.mocked(revokeRow).mockResolvedValueOnce({status: 'unconfirmed', txHash: '0x1', reason: ''})
  const spenders = all.assets.flatMap(({list}) => list)
  const revokeOf = (address: string) =>
    act(async () => new BatchRevokeTask({address, type: '', brandName: ''}, spenders).start())
  await revokeOf('0xa')
  expect(counts()).toEqual([1, 1])
  vi.mocked(revokeRow).mockResolvedValue({status: 'unconfirmed', txHash: '0x1', reason: ''})
  await revokeOf('0xb')
  expect(counts()).toEqual([1, 1])
  await revokeOf('0xa')

  unmount()
  const next = renderHook(lists => useRevokeSelection('0xa', lists), {initialProps: {all, shown: all}})
  expect([next.result.current.contract.selection, next.result.current.assets.selection]).toEqual([{}, {}])
  next.unmount()
})

it('leaves a risky contract unticked while its revoke is on its way, also after a restart, until that is cleared', async () => {
  const account = {address: SENDER, type: 'HD Key Tree', brandName: 'HD Key Tree'}
  const all = listsOf(
    [FRIEND, STRANGER].map(id => approvedToken(CONTRACT, [sampleSpender(id, {risk_level: 'danger'})])),
  )
  const entries = all.contract.flatMap(entriesOf)
  const [entry] = entries
  if (!entry) expect.unreachable()
  const rawTx = await buildTx(toRevokeItem(entry), account)
  const sent = {address: SENDER, chainId: 1, nonce: 0, hash: '0x1', createdAt: 1, isPending: true, rawTx}
  transactionHistoryService.addTx(sent)
  await untickPending(entries, account)
  const {result} = renderHook(() => useRevokeSelection(SENDER, {all, shown: all}))
  const ticked = () => Object.values(result.current.contract.selection)
  expect(ticked()).toEqual(entries.slice(1))

  transactionHistoryService.removeLocalPendingTx(sent)
  act(forgetChoices)
  await untickPending(entries, account)
  expect(ticked()).toEqual(entries)
})

it('lets the detail sheet begin with what the page has ticked of its item, and change nothing there', () => {
  const tokens = ['0xa', '0xb'].map(id => approvedToken(id, [sampleSpender('shop'), sampleSpender('other')]))
  const all = listsOf(tokens)
  const [shop, other] = all.contract.map(entriesOf)
  const {result: page} = renderHook(() => useRevokeSelection('0xd', {all, shown: all}).contract)
  act(() =>
    page.current.select(
      [shop?.[0], ...(other ?? [])].flatMap(entry => entry ?? []),
      true,
    ),
  )
  const ofPage = page.current.selection
  expect(Object.keys(ofPage)).toHaveLength(3)

  const [item] = all.contract
  if (!item || !shop) throw new Error('the sample lacks a contract')
  const {result: sheet} = renderHook(() => useItemSelection(item, ofPage))
  expect(Object.values(sheet.current.selection)).toEqual([shop[0]])
  act(() => sheet.current.select(shop, true))
  expect(Object.values(sheet.current.selection)).toEqual(shop)
  act(() => sheet.current.select(shop.slice(0, 1), false))
  expect(Object.values(sheet.current.selection)).toEqual(shop.slice(1))
  expect(page.current.selection).toBe(ofPage)
})

it('keeps what the person has ticked and unticked through reloads and searches, and ticks other risks while listed', () => {
  const all = load('risky', 'risky too', 'plain', 'other')
  const {result, rerender} = renderHook(lists => useRevokeSelection('0xc', lists), {initialProps: {all, shown: all}})
  const show = (lists: typeof all, shown = lists) => rerender({all: lists, shown})
  const ticked = () =>
    Object.values(result.current.contract.selection)
      .map(entry => ('$indexderSpender' in entry ? entry.$indexderSpender.id : ''))
      .sort()
  expect(ticked()).toEqual(['risky', 'risky too'])

  const entriesFrom = (id: string) => all.contract.filter(item => item.id === id).flatMap(entriesOf)
  act(() => result.current.contract.select(entriesFrom('plain'), true))
  act(() => result.current.contract.select(entriesFrom('risky'), false))
  expect(ticked()).toEqual(['plain', 'risky too'])
  expect(result.current.assets.selection).toEqual({})

  show(all, {contract: [], assets: []})
  expect(ticked()).toEqual(['plain'])
  show(load('risky', 'other'))
  expect(ticked()).toEqual([])
  show(load('risky', 'risky too', 'plain', 'other'))
  expect(ticked()).toEqual(['plain', 'risky too'])
})
