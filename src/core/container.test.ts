/*
 * Fills the storage with what an earlier install would hold, builds all services once by importing
 * the container, and checks what became of each stored record. The container reads the storage
 * while its module is evaluated, so the import is a dynamic one inside the hook, and only its type
 * is named at the top level. The tests share that one container and the same storage.
 */
import {beforeAll, expect, it} from 'vitest'
import {appStorage, keyringStorage} from '@/core/foundation/storage/appStorage'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {reportedErrors} from '@/platform/crashReports'

const alice = {address: '0xalice', type: 'Watch Address', brandName: 'Watch Address'}

/**
 * All records share address and nonce, so their watcher keys, such as `0xalice_26_BSC`, differ by
 * chain alone.
 */
const pending = (chainId: number, hash?: string): TxHistoryRecord => ({
  address: alice.address,
  nonce: 26,
  chainId,
  rawTx: {chainId, from: alice.address},
  createdAt: 1,
  hash,
  isPending: true,
})

let container: typeof import('./container')

/** What an older version left behind. */
beforeAll(async () => {
  appStorage.setItem('keyringState', {booted: 'proof', vault: 'sealed'})
  keyringStorage.setItem('stray', 1)
  appStorage.setItem('customTestnet', {
    customTestnet: {5: {id: 5, name: 'Mine', rpcUrl: 'http://127.0.0.1:1', nativeTokenSymbol: 'M', scanLink: ''}},
    customTokenList: [],
  })
  // Only the first record leads to a new watch: the one on chain 1 has no hash, 999999 is not a
  // known chain, and the one on 56 is already watched with another hash.
  appStorage.setItem('txHistory', {
    transactions: [pending(5, '0x5'), pending(1), pending(999_999, '0x9'), pending(56, '0x56')],
  })
  appStorage.setItem('transactions', {pendingTx: {'0xalice_26_BSC': {nonce: '26', hash: '0xknown', chain: 'BSC'}}})
  appStorage.setItem('dapps', {
    dapps: {'https://play.example': {origin: 'https://play.example', isFavorite: true, name: 'Play'}},
  })
  container = await import('./container')
}, 60_000)

it('opens the vault of an older version, in the encrypted file and nowhere else', () => {
  expect(container.keyringService.isBooted()).toBe(true)
  expect(appStorage.getItem('keyringState')).toBeNull()
  // Goes through the store's subscription, so this also proves that later changes are saved;
  // `vault` stays because the update is partial.
  container.keyringService.store.updateState({booted: 'changed'})
  expect(keyringStorage.getItem('keyringState')).toMatchObject({booted: 'changed', vault: 'sealed'})
  expect(keyringStorage.getItem('stray')).toBeNull()
})

it('tells the developers that the vault outlived the preferences', () => {
  // The hook stores a vault but no preferences, which is the state that gets reported.
  expect(reportedErrors().map(({error}) => String(error))).toContain(
    'Error: [before_preference] keyringState is not empty but preference is empty}',
  )
})

it('watches again what was pending, also on testnets, and leaves what is watched as it is', () => {
  expect(container.transactionWatcherService.store.pendingTx).toMatchObject({
    '0xalice_26_BSC': {hash: '0xknown'},
    '0xalice_26_CUSTOM_5': {nonce: '26', hash: '0x5', chain: 'CUSTOM_5'},
  })
  // `toMatchObject` passes over additional keys, so the count is what rules out a third watch.
  expect(Object.keys(container.transactionWatcherService.store.pendingTx)).toHaveLength(2)
})

it('hands favourites over to the browser and runs the dated migrations', () => {
  // The origin was stored without a trailing slash, but the bookmark's id has one.
  expect(container.browserService.bookmark.getState().ids).toEqual(['https://play.example/'])
  expect(appStorage.getItem('@ServiceMigrations')).toMatchObject({dapps: '2025-04-29T00:00:00Z'})
})

it('gives the same services through both entries', async () => {
  expect({...(await import('./container'))}).toEqual({...container})
})
