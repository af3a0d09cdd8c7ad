// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {approvedToken, listsOf, sampleSpender} from '../approvals/sampleApprovals'
import {entriesOf, useRevokeSelection} from './revokeSelection'

const load = (...spenders: string[]) =>
  listsOf([
    approvedToken(
      '0xa',
      spenders.map(id => sampleSpender(id, {risk_level: id.startsWith('risky') ? 'danger' : 'safe'})),
    ),
  ])

it('keeps what the person has ticked and unticked through reloads and searches, and ticks other risks while listed', () => {
  const all = load('risky', 'risky too', 'plain', 'other')
  const {result, rerender} = renderHook(useRevokeSelection, {initialProps: {all, shown: all}})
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
