/*
 * Checks that a login outlasts its service and ends as a whole.
 */
import {expect, it} from 'vitest'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {GasAccountService} from './GasAccountService'

it('stays logged in across restarts, until one half of the login is missing', () => {
  const {storage} = makeAppStorage({id: 'gas account of a test'})
  const start = () => new GasAccountService({storageAdapter: storage})
  const account = {address: '0xA', type: 'HD Key Tree', brandName: 'HD Key Tree'}
  start().setGasAccountSig('0xsig', account)
  const service = start()
  // The login was set on an earlier instance, so this one has it from the shared storage.
  expect(service.getGasAccountData()).toEqual({sig: '0xsig', accountId: '0xA', account})

  // Without an account this logs out, and even the signature passed here is dropped.
  service.setGasAccountSig('0xsig')
  expect(service.getGasAccountSig()).toEqual({sig: undefined, accountId: undefined})
  expect(start().getGasAccountData('account')).toBeUndefined()
})
