import {expect, it, vi} from 'vitest'
import type {KeyValueFile} from '@/platform/files'
import {appStorage} from '../appStorage'
import {migrateAppStorage} from './storeMigrations'

/** How many writes the app lives to see. */
const life = vi.hoisted(() => ({writes: Number.POSITIVE_INFINITY}))

vi.mock('@/platform/files', async importOriginal => {
  const original = await importOriginal<typeof import('@/platform/files')>()
  const mortal = (file: KeyValueFile): KeyValueFile => ({
    ...file,
    set(key, value) {
      if (life.writes-- <= 0) throw new Error('killed')
      file.set(key, value)
    },
  })
  return {...original, openFile: (options: {id: string}) => mortal(original.openFile(options))}
})

const worth = (total_usd_value: number) => ({total_usd_value, evm_usd_value: total_usd_value, chain_list: []})

it('moves the balances of an older version, wherever a start is killed, and loses no other preference', async () => {
  const damaged = {...worth(9), chain_list: [null]}
  const balanceMap = {'0xa': worth(1), '0xb': worth(2), '0xdamaged': damaged}
  appStorage.setItem('preference', {locale: 'de', autoLockTime: 5, balanceMap, testnetBalanceMap: {'0xa': worth(3)}})
  for (const writes of [0, 1, 2]) {
    life.writes = writes
    migrateAppStorage(appStorage)
    expect(appStorage.getItem('preference')).toHaveProperty('balanceMap', balanceMap)
  }

  life.writes = Number.POSITIVE_INFINITY
  const {preferenceService} = await import('@/core/container')
  const {getBalance} = await import('@/core/database/balance/balanceCache')
  expect(['0xA', '0xb', '0xdamaged'].map(address => getBalance(address))).toEqual([worth(1), worth(2), null])
  expect(preferenceService.getPreference()).toMatchObject({locale: 'de', autoLockTime: 5})
  expect(appStorage.getItem('preference')).not.toHaveProperty('balanceMap')
})
