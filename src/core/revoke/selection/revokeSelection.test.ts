// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {FailedCode} from '@/core/signing/send/FailedCode'
import {approvedToken, listsOf, sampleSpender} from '../approvals/sampleApprovals'
import {BatchRevokeTask} from '../batch/BatchRevokeTask'
import {revokeRow} from '../batch/revokeRow'
import {entriesOf, useRevokeSelection} from './revokeSelection'

vi.mock('../batch/revokeRow')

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
