// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {useGroupRows} from './useGroupRows'

/**
 * Type and brand are the same throughout, so only the address tells the rows apart.
 */
const accounts = (address: string) => [{address, type: 'type', brandName: 'brand'}]

it('unfolds the group of the chosen account, and leaves folding to the person', () => {
  const {result, rerender} = renderHook(
    (chosen: string) =>
      useGroupRows([
        {key: 'own', accounts: accounts('0x1')},
        {key: 'none', title: 'None', accounts: []},
        {key: 'safe', title: 'Safe', accounts: accounts('0x2'), isFoldable: true, shouldUnfold: chosen === 'safe'},
        {key: 'watch', title: 'Watch', accounts: accounts('0x3'), isFoldable: true, shouldUnfold: chosen === 'watch'},
      ]),
    {initialProps: 'safe'},
  )
  // Reduces each row to its title or its address. The group without accounts must leave neither.
  const shown = () => result.current.rows.map(row => (row.kind === 'title' ? row.group.title : row.account.address))
  expect(shown()).toEqual(['0x1', 'Safe', '0x2', 'Watch'])

  // The choice moves on, yet the group that was unfolded for the earlier one stays open.
  rerender('watch')
  expect(shown()).toEqual(['0x1', 'Safe', '0x2', 'Watch', '0x3'])

  // The rerender wants the same group as before, so the hook sees no change and must not undo the
  // folding.
  act(() => result.current.setFolded('watch', true))
  rerender('watch')
  expect(shown()).toEqual(['0x1', 'Safe', '0x2', 'Watch'])
})
