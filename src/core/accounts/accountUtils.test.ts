/*
 * Checks the order of account lists with pins, and which account is picked by its type.
 */
import {expect, it} from 'vitest'
import {findAccountByPriority, sortAccountList} from './accountUtils'

const account = (address: string, brandName: string, balance?: number) => ({address, brandName, balance})

it('puts pinned accounts first, each group richest first and else in the given order', () => {
  const five = account('0xA', 'Ledger', 5)
  const nine = account('0xb', 'Ledger', 9)
  const rich = account('0xa', 'OneKey', 100)
  const poor = [account('0xc', 'OneKey'), account('0xd', 'OneKey', 0)]
  // The repeated Ledger pin finds its account already taken, and the Trezor pin matches no brand,
  // so neither adds an entry. The OneKey account shares the address but not the pin: its 100 comes
  // after 9 and 5.
  const pins = [account('0xa', 'Ledger'), account('0xB', 'Ledger'), account('0xa', 'Ledger'), account('0xc', 'Trezor')]
  expect(sortAccountList([...poor, five, rich, nine], {highlightedAddresses: pins})).toEqual([
    nine,
    five,
    rich,
    ...poor,
  ])
})

it.each([
  {types: ['Ledger Hardware', 'HD Key Tree'], best: 'HD Key Tree'},
  {types: ['WalletConnect', 'Watch Address'], best: 'WalletConnect'},
  {types: [], best: undefined},
])('of $types it picks $best', ({types, best}) => {
  expect(findAccountByPriority(types.map(type => ({type})))?.type).toBe(best)
})
