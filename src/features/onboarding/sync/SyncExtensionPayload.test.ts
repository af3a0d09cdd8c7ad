import {expect, it} from 'vitest'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import {decryptWithDetail, parseSyncPayload, settingsOf} from './SyncExtensionPayload'

const ADDRESS = '0x9858EfFD232B4033E47d90003D41EC34EcaEda94'
const account = {address: ADDRESS.toLowerCase(), type: 'HD Key Tree', brandName: 'HD Key Tree'}

it.each([
  {lists: {}, settings: {isWhitelisted: false, isPinned: false}},
  {
    lists: {
      whitelist: [null, ADDRESS],
      highligtedAddresses: [{address: ADDRESS, brandName: 'Watch Address'}],
      alianNames: [
        null,
        {address: ADDRESS, name: {}},
        {address: ADDRESS, name: 'First'},
        {address: ADDRESS, name: 'B'},
      ],
    },
    settings: {isWhitelisted: true, isPinned: false, name: 'First'},
  },
])('finds $settings for an account', ({lists, settings}) => {
  expect(settingsOf(parseSyncPayload(JSON.stringify({vault: {}, ...lists})), account)).toEqual(settings)
})

it.each(['secret words', 'null', '{"whitelist": []}'])('refuses %s without quoting it', text => {
  expect(() => parseSyncPayload(text)).toThrow(/^The scanned code holds no wallet that can be read$/)
})

it('refuses a vault that opens but holds no keyrings', async () => {
  const text = await new Encryptor({rounds: 1}).encrypt('password', [null])
  await expect(decryptWithDetail('password', text)).rejects.toThrow('holds no wallet')
})
