import {expect, it} from 'vitest'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {WhitelistService} from './WhitelistService'

const {storage} = makeAppStorage({id: 'whitelist of a test'})
const start = () => new WhitelistService({storageAdapter: storage})

it('knows addresses in any letter case, and is enforced again after a restart', () => {
  const service = start()
  service.addWhitelist('0xAb')
  service.addWhitelist('0xaB')
  service.addWhitelist('')
  service.disableWhiteList()
  expect([service.getWhitelist(), service.isWhitelistEnabled()]).toEqual([['0xab'], false])

  const restarted = start()
  expect([restarted.isInWhiteList('0xAB'), restarted.isWhitelistEnabled()]).toEqual([true, true])
  restarted.removeWhitelist('0xAB')
  expect(restarted.getWhitelist()).toEqual([])
})
