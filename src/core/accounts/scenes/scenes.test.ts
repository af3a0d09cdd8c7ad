import {expect, it} from 'vitest'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {computeSceneAccountInfo} from './computeSceneAccountInfo'
import type {SceneTable} from './sceneAccounts'
import {withAllAccounts, withCurrentAccount} from './switchScene'

const account = (address: string, type = 'HD Key Tree', balance = 0) => ({
  address,
  type,
  brandName: type,
  aliasName: `name of ${address}`,
  balance,
})
const poor = account('0xA')
const rich = account('0xB', 'HD Key Tree', 5)
const watched = account('0xC', 'Watch Address')
const safe = account('0xD', 'Gnosis')
const gone = account('0xE')
const unread = {...account('0xF'), balance: undefined}

it.each([
  {name: 'its own account', accounts: [rich, poor], stored: {...poor, address: '0xa'}, final: '0xA'},
  {name: 'the richest when its own is gone', accounts: [watched, poor, rich], stored: gone, final: '0xB'},
  {name: 'the first while one balance is unknown', accounts: [unread, poor, rich], stored: null, final: '0xF'},
  {name: 'a pinned one before that', accounts: [poor, rich], stored: null, pins: [poor], final: '0xA'},
  {name: 'any account when none is own', accounts: [safe, watched], stored: gone, final: '0xD', expanded: 'safe'},
  {name: 'a watched one', accounts: [rich, watched], stored: watched, final: '0xC', expanded: 'watch'},
  {name: 'nobody in an empty wallet', accounts: [], stored: gone, final: undefined},
  {name: 'nobody when it shows all', scene: 'MultiHistory', accounts: [rich], stored: null, all: true},
  {
    name: 'the key of a watched address',
    accounts: [rich, account('0xA', 'Watch Address'), poor],
    stored: account('0xa', 'Watch Address'),
    final: '0xA',
  },
  {name: 'one account where all cannot be shown', accounts: [rich], stored: null, all: true, final: '0xB'},
] as const)('a scene acts for $name', ({accounts, stored, final, ...more}) => {
  const info = computeSceneAccountInfo({
    forScene: ('scene' in more && more.scene) || 'History',
    accounts,
    pinAddresses: 'pins' in more ? more.pins : [],
    sceneCurrentAccount: stored,
    isSceneUsingAllAccounts: 'all' in more,
  })
  expect(info.finalSceneCurrentAccount?.address).toBe(final)
  const expanded = 'expanded' in more && more.expanded
  expect(info.shouldSafeAddressesExpanded).toBe(expanded === 'safe')
  expect(info.shouldWatchAddressesExpanded).toBe(expanded === 'watch')
})

it('writes only what a switch changes', () => {
  const {address, brandName, type} = poor
  const entry = {currentAccount: {address, brandName, type}, signingAccount: null, useAllAccounts: false}
  const table: SceneTable = {History: entry, MultiHistory: {...entry, useAllAccounts: true}}

  expect(withCurrentAccount(table, 'History', poor)).toBe(table)
  expect(withCurrentAccount(table, 'MultiHistory', poor).MultiHistory).toEqual(entry)
  expect(withCurrentAccount(table, 'MultiHistory', poor, {maybeReEntrant: true})).toBe(table)
  expect(withCurrentAccount(table, 'History', null).History).toEqual({...entry, currentAccount: null})
  expect(withCurrentAccount({MultiHistory: {useAllAccounts: true}}, 'MultiHistory', null)).toEqual({
    MultiHistory: {useAllAccounts: true},
  })
  expect(withCurrentAccount({}, 'SendNFT', poor).SendNFT).toEqual(entry)
  const watched = {...poor, type: KEYRING_CLASS.WATCH}
  expect(withCurrentAccount({}, 'SendNFT', watched, {maybeReEntrant: true})).toEqual({})
  expect(withCurrentAccount({}, 'SendNFT', watched).SendNFT?.currentAccount).toMatchObject({type: KEYRING_CLASS.WATCH})
  expect(withAllAccounts({}, 'Receive', true)).toEqual({Receive: {useAllAccounts: false}})
})
