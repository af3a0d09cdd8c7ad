import {expect, it} from 'vitest'
import {mergeVault} from './mergeVault'

const simple = (...data: string[]) => ({type: 'Simple Key Pair', data})
const seed = (data: object) => ({type: 'HD Key Tree', data: {mnemonic: 'phrase', publicKey: 'p', index: 0, ...data}})
const ledger = (data: object) => ({type: 'Ledger Hardware', data})
const keystone = (device: object) => ({type: 'QR Hardware Wallet Device', data: {device}})

it.each([
  {case: 'a known private key', current: [simple('a')], incoming: [simple('a')], merged: [simple('a')]},
  {
    case: 'another key behind a known one',
    current: [simple('a')],
    incoming: [simple('0xA', 'b')],
    merged: [simple('a', 'b')],
  },
  {
    case: 'a key that another entry has',
    current: [simple('a'), simple('b')],
    incoming: [simple('a', 'b', 'c')],
    merged: [simple('a', 'c'), simple('b')],
  },
  {
    case: 'the same seed phrase, which keeps its number',
    current: [seed({byImport: true, accounts: ['0xa'], accountDetails: {'0xa': {index: 0}}})],
    incoming: [seed({index: 1, accounts: ['0xA', '0xb'], accountDetails: {'0xb': {index: 1}}})],
    merged: [seed({byImport: true, accounts: ['0xa', '0xb'], accountDetails: {'0xa': {index: 0}, '0xb': {index: 1}}})],
  },
  {
    case: 'the same phrase with another passphrase',
    current: [seed({})],
    incoming: [seed({publicKey: 'q'})],
    merged: [seed({}), seed({publicKey: 'q'})],
  },
  {
    case: 'a device',
    current: [ledger({hdPath: 'x', usedHDPathTypeList: {a: 1}, accounts: ['0xa']})],
    incoming: [ledger({hdPath: 'y', usedHDPathTypeList: {b: 2}, accounts: ['0xb', '0xA']})],
    merged: [ledger({hdPath: 'y', usedHDPathTypeList: {a: 1, b: 2}, accounts: ['0xa', '0xb']})],
  },
  {
    case: 'two devices, of which the later one lists none of the addresses of the other',
    current: [keystone({fingerprint: 1, addresses: ['0xa', '0xb']})],
    incoming: [keystone({fingerprint: 2, addresses: ['0xc']})],
    merged: [keystone({fingerprint: 2, addresses: ['0xc']})],
  },
  {
    case: 'entries that have null for a list or a record',
    current: [ledger({accounts: ['0xa']})],
    incoming: [ledger({accounts: null}), {type: 'Ledger Hardware', data: null}],
    merged: [ledger({accounts: ['0xa']})],
  },
])('merges $case', ({current, incoming, merged}) => {
  const before = structuredClone([current, incoming])
  expect(mergeVault(current, incoming)).toEqual(merged)
  expect([current, incoming]).toEqual(before)
})
