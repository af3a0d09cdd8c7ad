/*
 * Checks the contact book through its public methods, mostly with an address in mixed letter case,
 * while records are kept under the lower-case one. Where it matters that a change was stored, a
 * second service is opened on the same storage and read instead of the first.
 */
import {expect, it} from 'vitest'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {onSetAddressAlias} from '@/core/keyring/onSetAddressAlias'
import {PHRASE_ADDRESSES} from '@/core/keyring/testWallet'
import {ContactBookService} from './ContactBookService'

const [ADDRESS = ''] = PHRASE_ADDRESSES
const MIXED = ADDRESS.replace('f39fd6', 'F39Fd6')

function openBook(storageAdapter = newStorage()) {
  return {book: new ContactBookService({storageAdapter}), reopened: () => openBook(storageAdapter).book}
}

it('shows the shortened address until there is an alias, and stores nothing for it', () => {
  const {book} = openBook()
  expect(book.getAliasByAddress('')).toBeUndefined()
  expect(book.getAliasByAddress(MIXED)).toEqual({address: ADDRESS, alias: '0xf39fd6...b92266'})
  expect(book.getAliasByMap()).toEqual({})
  // An alias that equals the shortened address apart from capitals counts as none, so the
  // lower-case form comes back.
  book.setAlias({address: MIXED, alias: `${MIXED.slice(0, 8)}...${MIXED.slice(-6)}`})
  expect(book.getAliasByAddress(MIXED)?.alias).toBe('0xf39fd6...b92266')
})

it('keeps one alias for an address in whatever letter case', () => {
  const {book, reopened} = openBook()
  book.updateAlias({address: MIXED, name: 'first'})
  book.setAlias({address: MIXED, alias: 'second'})
  // The key is lower-case, but the record keeps the address as the last setAlias call gave it.
  expect(reopened().getAliasByMap()).toEqual({[ADDRESS]: {address: MIXED, alias: 'second'}})
})

it('names an added address unless it has an alias, be it an empty one', () => {
  const {book} = openBook()
  const account = {address: MIXED, type: 'Watch Address', brandName: 'Watch Address'}
  onSetAddressAlias(null, account, undefined)
  onSetAddressAlias(null, account, book)
  expect(book.listAlias()).toEqual([{address: MIXED, alias: '0xf39fd6...b92266'}])
  // An empty alias is still a stored record, so adding the account again must not put the default
  // name over it.
  book.setAlias({address: MIXED, alias: ''})
  onSetAddressAlias(null, account, book)
  expect(book.getAliasByAddress(ADDRESS)?.alias).toBe('')
})

it('removes the contact before the alias, for good', () => {
  const {book, reopened} = openBook()
  book.addContact({address: MIXED, name: 'friend'})
  // With no alias stored, removeAlias returns early and leaves the contact alone.
  book.removeAlias(ADDRESS)
  expect(book.listContacts()).toHaveLength(1)

  book.setAlias({address: ADDRESS, alias: 'alias'})
  // The first call finds both records and deletes only the contact; the second finds the alias
  // alone and deletes that.
  book.removeAlias(MIXED)
  expect([reopened().listContacts(), reopened().listAlias()]).toEqual([[], [{address: ADDRESS, alias: 'alias'}]])
  book.removeAlias(MIXED)
  expect(reopened().listAlias()).toEqual([])
})
