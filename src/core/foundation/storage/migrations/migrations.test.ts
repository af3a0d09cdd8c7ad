/*
 * Runs the real migration tables, and one made up for the purpose, against the shared app storage
 * and hand-made services. The storage is emptied before each test, since a marker left by one test
 * would make the next skip its migrations. Most checks go through migrateServices and then look at
 * what the fake services hold; the last one calls processMigrateService directly to see order,
 * counts and marker.
 */
import {beforeEach, expect, it} from 'vitest'
import {reportedErrors} from '@/platform/crashReports'
import {appStorage} from '../appStorage'
import {appJsonStore} from '../atomByMMKV'
import type {ConnectedDapp, MigratedServices, Owner} from './ServiceMigrationTable'
import {migrateServices, processMigrateService} from './serviceMigrations'
import {migrateAppStorage} from './storeMigrations'

/**
 * The newest date key of each service table. A later migration added to a table must be entered
 * here too, and the app version in tests must satisfy its condition, or the marker stays behind.
 */
const LAST = {
  preference: '2025-01-01T00:00:00Z',
  contactBook: '2025-04-09T00:00:00Z',
  dapps: '2025-04-29T00:00:00Z',
}
const ADDRESS = '0xAbCdEf0123456789aBcDeF0123456789abcdef01'
const fallback: Owner = {address: '0xfa', type: 'HD Key Tree', brandName: 'HD Key Tree'}

beforeEach(() => appStorage.clearAll())

function makeServices(dapps: ConnectedDapp[] = [], aliases: string[] = []) {
  // The same array as aliases, not a copy: new names land behind the given ones. listAlias maps to
  // a fresh array, so names added while a caller loops over its result do not lengthen that loop.
  const names: (string | undefined)[] = aliases
  const store: MigratedServices['preference']['store'] = {tokenManageSettingMap: {}}
  const services: MigratedServices = {
    preference: {store, getFallbackAccount: () => fallback},
    contactBook: {
      listAlias: () => aliases.map(alias => ({address: ADDRESS, alias})),
      updateAlias: ({name}) => void names.push(name),
    },
    dapps: {
      getConnectedDapps: () => dapps,
      patchDapps: patches => {
        // A dapp without a patch stays as it is, because Object.assign ignores undefined.
        for (const dapp of dapps) Object.assign(dapp, patches[dapp.origin])
      },
    },
  }
  return {services, store, names}
}

it('ends a new installation with every marker at its last date, and runs nothing again', () => {
  migrateAppStorage(appStorage)
  migrateServices(makeServices().services)
  expect(appStorage.getItem('@ServiceMigrations')).toEqual(LAST)
  expect(appStorage.getItem('@StoreMigrations')).toEqual({
    preference: '2026-12-27T00:00:00Z',
    browser: '2026-12-27T00:00:00Z',
  })

  // This dapp lacks an account and would get the fallback if the migration ran; the marker from
  // the first run prevents it.
  const dapp: ConnectedDapp = {origin: 'https://a.example'}
  migrateServices(makeServices([dapp]).services)
  expect(dapp.currentAccount).toBeUndefined()
})

it('folds the token settings of each address into one list without repeats or contradictions', () => {
  const {services, store} = makeServices()
  const token = (tokenId: string) => ({chainId: 'eth', tokenId})
  const position = (id: string) => ({chainid: 'eth', id, type: 'token'})
  store.pinedQueue = [token('a')]
  store.tokenManageSettingMap = {
    '0x1': {pinedQueue: [token('b'), token('a')], foldTokens: [token('b'), token('c')]},
    '0x2': {
      unfoldTokens: [token('c'), token('d')],
      includeDefiAndTokens: [position('x'), position('y')],
      excludeDefiAndTokens: [position('x')],
    },
  }
  // Pinned becomes a, b, with the store's own entry first. Folded b, c loses the pinned b,
  // unfolded c, d loses the folded c, and included x, y loses the excluded x.
  migrateServices(services)
  expect(store).toEqual({
    tokenManageSettingMap: {},
    pinedQueue: [token('a'), token('b')],
    foldTokens: [token('c')],
    unfoldTokens: [token('d')],
    includeDefiAndTokens: [position('y')],
    excludeDefiAndTokens: [position('x')],
  })
})

it('renews names that are only a shortened address', () => {
  const {services, names} = makeServices([], ['0XABCD...EF01', '0xAbCdEf...cdef01', 'Savings'])
  migrateServices(services)
  // The first three names are the given ones, so just one was renewed and 'Savings' was left
  // alone.
  expect(names.slice(3)).toEqual(['0xabcdef...cdef01'])
})

it('gives each connected dapp an account: the one that all dapps shared, else the current one', () => {
  const shared: Owner = {...fallback, address: '0x5c'}
  const own: Owner = {...fallback, address: '0x01'}
  const dapps = (): ConnectedDapp[] => [
    {origin: 'https://a.example'},
    {origin: 'https://b.example', currentAccount: own},
  ]

  const first = dapps()
  migrateServices(makeServices(first).services)
  expect(first.map(dapp => dapp.currentAccount)).toEqual([fallback, own])

  // This removes the marker as well as the data; without it the second round would skip the
  // migration.
  appStorage.clearAll()
  appJsonStore.setItem('@SceneAccounts', {'@ActiveDappWebViewModal': {currentAccount: shared}})
  const second = dapps()
  migrateServices(makeServices(second).services)
  expect(second.map(dapp => dapp.currentAccount)).toEqual([shared, own])
})

it('reports a migration that fails, goes on with the next, and leaves unwanted ones for later', () => {
  const {services} = makeServices()
  const ran: string[] = []
  // The keys stand newest first, so the expected order also proves that the table is sorted before
  // it runs.
  const counts = processMigrateService(
    'table',
    {
      '2025-03-01T00:00:00Z': {shouldMigration: () => false, migrate: () => void ran.push('unwanted')},
      '2025-02-01T00:00:00Z': () => void ran.push('second'),
      '2025-01-01T00:00:00Z': {
        shouldMigration: true,
        migrate: () => {
          throw new Error('broken migration')
        },
        migrateFailed: () => void ran.push('failed'),
      },
    },
    {service: null, services, loggerPrefix: ''},
  )
  expect(ran).toEqual(['failed', 'second'])
  expect(counts).toEqual({successMigrationCount: 1, failedMigrationCount: 1})
  // The marker passes the failed January entry, which is therefore not tried again. The unwanted
  // March entry is later than the marker, so the next run asks its condition anew.
  expect(appStorage.getItem('@ServiceMigrations')).toEqual({table: '2025-02-01T00:00:00Z'})
  expect(reportedErrors().at(-1)?.error).toMatchObject({message: 'broken migration'})
})
