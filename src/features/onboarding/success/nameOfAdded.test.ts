/*
 * Checks which name wins: a real proposal, then the stored alias, then the shortened address. A
 * proposal equal to the shortened address counts as none, in capitals too.
 */
import {expect, it} from 'vitest'
import {contactService} from '@/core/container'
import {PHRASE_ADDRESSES} from '@/core/keyring/testWallet'
import {nameOfAdded} from './nameOfAdded'

const [ADDRESS = ''] = PHRASE_ADDRESSES
const SHORT = '0xf39fd6...b92266'

it.each([
  {proposal: undefined, stored: undefined, name: SHORT},
  {proposal: SHORT, stored: 'Savings', name: 'Savings'},
  {proposal: SHORT.toUpperCase(), stored: 'Savings', name: 'Savings'},
  {proposal: '', stored: 'Savings', name: 'Savings'},
  {proposal: '', stored: '', name: SHORT},
  {proposal: 'Rent', stored: 'Savings', name: 'Rent'},
])('$proposal for an address called $stored: $name', ({proposal, stored, name}) => {
  // Skipped for `undefined`, which differs from the row that stores an empty alias.
  if (stored !== undefined) contactService.setAlias({address: ADDRESS, alias: stored})
  expect(nameOfAdded(ADDRESS, proposal)).toBe(name)
})
