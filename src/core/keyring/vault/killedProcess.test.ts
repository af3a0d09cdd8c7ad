import {expect, it} from 'vitest'
import type {KeyringService} from '../KeyringService'
import {KEYRING_TYPE} from '../keyringTypes'
import {HdKeyring} from '../kinds/HdKeyring'
import {OTHER_KEY, PHRASE, PRIVATE_KEY, startWallet} from '../testWallet'
import type {KeyringState} from './KeyringState'

const THIRD_KEY = '5de4111afa1a4b94908f83103eb1f1706367c2e68ca870fc3fb9a804cdab365a'
const OTHER_PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

async function secretsIn(state: KeyringState): Promise<unknown[]> {
  const {service} = startWallet(state)
  await service.submitPassword('old').catch(() => service.submitPassword('new'))
  const data = await Promise.all(service.keyrings.map(keyring => keyring.serialize()))
  return data.flatMap(entry => (Array.isArray(entry) ? entry : (entry as {mnemonic: string}).mnemonic))
}

/** What people do, and the secrets that it adds. */
const changes: [string, (service: KeyringService) => Promise<unknown>, string[]][] = [
  ['a password change', service => service.updatePassword('old', 'new'), []],
  ['an import', service => service.importPrivateKey(THIRD_KEY), [THIRD_KEY]],
  [
    'a new seed phrase',
    async service => {
      const keyring = new HdKeyring({mnemonic: OTHER_PHRASE})
      await service.addKeyring(keyring)
      await service.addNewAccount(keyring)
    },
    [OTHER_PHRASE],
  ],
  [
    'a merge',
    service =>
      service.syncExtensionData([
        {type: KEYRING_TYPE.SimpleKeyring, data: [PRIVATE_KEY, THIRD_KEY]},
        {type: KEYRING_TYPE.HdKeyring, data: {mnemonic: OTHER_PHRASE, accountDetails: {}}},
      ]),
    [THIRD_KEY, OTHER_PHRASE],
  ],
  ['an unlock and a lock', service => service.submitPassword('old').then(() => service.setLocked()), []],
]

it.each(changes)('keeps every key when the process ends at any write of %s', async (_, change, added) => {
  const {service, writes} = startWallet()
  await service.boot('old')
  await service.importPrivateKey(PRIVATE_KEY)
  await service.importPrivateKey(OTHER_KEY)
  await service.createKeyringWithMnemonics(PHRASE)
  const before = writes.length - 1

  await change(service)
  for (const state of writes.slice(before)) {
    expect(await secretsIn(state)).toEqual(expect.arrayContaining([PRIVATE_KEY, OTHER_KEY, PHRASE]))
  }
  const last = writes.at(-1)
  expect(last && (await secretsIn(last))).toEqual(expect.arrayContaining(added))
})
