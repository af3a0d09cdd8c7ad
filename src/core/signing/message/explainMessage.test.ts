import {expect, it, vi} from 'vitest'
import {dappService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {alice, SITE} from '@/core/provider/testRequests'
import {explainMessage} from './explainMessage'
import {readTypedData} from './readMessage'

it.each([
  {domain: {}, chainId: 56},
  {domain: {chainId: 137}, chainId: 137},
  // The chain beside the salt is not signed: a page could name one on which the contract looks harmless.
  {domain: {chainId: 1, salt: `0x${'89'.padStart(64, '0')}`}, chainId: 137},
])('has a permit for the domain $domain parsed on chain $chainId', async ({domain, chainId}) => {
  dappService.addDapp({origin: SITE, chainId: 'BSC'})
  const parse = vi.spyOn(openapi, 'parseCommon').mockRejectedValue(new Error('offline'))
  const types = {EIP712Domain: [{name: 'salt', type: 'bytes32'}], Permit: [{name: 'value', type: 'uint256'}]}
  const json = JSON.stringify({types, primaryType: 'Permit', domain, message: {value: 1}})
  const message = readTypedData({method: 'eth_signTypedData_v4', data: [alice.address, json]})
  const explained = await explainMessage(message, {sender: alice.address, origin: SITE})
  expect(parse.mock.lastCall?.[0].typed_data).toMatchObject({domain: {chainId}})
  expect(explained).toMatchObject({hasFailed: true, actions: [{requireData: null}]})
})
