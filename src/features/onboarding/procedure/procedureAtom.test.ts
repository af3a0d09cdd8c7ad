import {getDefaultStore} from 'jotai'
import {expect, it} from 'vitest'
import {keyringService} from '@/core/container'
import {procedureAtom} from './procedureAtom'

it('forgets what the steps held when the wallet is locked', async () => {
  const procAtom = procedureAtom(() => ({phrase: ''}))
  await keyringService.boot('password')
  getDefaultStore().set(procAtom, {phrase: 'test junk'})
  await keyringService.setLocked()
  expect(getDefaultStore().get(procAtom)).toEqual({phrase: ''})
})
