/*
 * Runs the keyring API against one real keyring service, booted once with a password, and checks
 * stash ids, method calls by type, creation on demand, storing and key look-up. The tests share
 * that vault and the stash and build on each other, so their order matters: the private key stored
 * by the second test and the seed phrase stored by the fourth are what the last one finds.
 */
import {beforeAll, expect, it, vi} from 'vitest'
import {keyringService, preferenceService} from '@/core/container'
import {EVENT_SWITCH_ACCOUNT, eventBus} from '@/core/foundation/events/eventBus'
import {HdKeyring} from '../kinds/HdKeyring'
import {SimpleKeyring} from '../kinds/SimpleKeyring'
import {OTHER_KEY, PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY} from '../testWallet'
import {
  _setCurrentAccountFromKeyring,
  addKeyring,
  addKeyringToStash,
  getKeyring,
  hasPrivateKeyInWallet,
  requestKeyring,
  stashKeyrings,
} from './apiKeyring'

beforeAll(() => keyringService.boot('password'))

it('never gives the id of a stashed keyring again', () => {
  const ids = [new SimpleKeyring(), new SimpleKeyring(), new SimpleKeyring()].map(addKeyringToStash)
  expect(ids).toEqual([1, 2, 3])
  stashKeyrings.delete(3)
  // With 3 deleted two entries remain, so an id taken from the stash's size or highest key would
  // be 3 again.
  expect(addKeyringToStash(new SimpleKeyring())).toBe(4)
})

it('asks the stashed keyring, else the first of the type, else an empty one that is not kept', async () => {
  expect(await requestKeyring('Simple Key Pair', 'getAccounts')).toEqual([])
  expect(keyringService.keyrings).toEqual([])

  await keyringService.addKeyring(new SimpleKeyring([PRIVATE_KEY]))
  const stashed = addKeyringToStash(new SimpleKeyring([OTHER_KEY]))
  // A null id counts as none, so the vault's keyring answers although another of the type is
  // stashed.
  expect(await requestKeyring('Simple Key Pair', 'getAccounts', null)).toEqual([PHRASE_ADDRESSES[0]])
  expect(await requestKeyring('Simple Key Pair', 'getAccounts', stashed)).toEqual([PHRASE_ADDRESSES[1]])
  expect(await requestKeyring('Simple Key Pair', 'getAccountInfo', null, '0x')).toBeUndefined()
})

it('makes a missing keyring once, however many ask', async () => {
  const onCreated = vi.fn()
  // Both calls start before either has resolved, so the second must get the keyring that the first
  // is still adding.
  const keyrings = await Promise.all([getKeyring('Watch Address', onCreated), getKeyring('Watch Address', onCreated)])
  expect(await getKeyring('Watch Address', onCreated)).toBe(keyrings[0])
  expect(keyrings[1]).toBe(keyrings[0])
  expect(keyringService.getKeyringsByType('Watch Address')).toHaveLength(1)
  expect(onCreated).toHaveBeenCalledOnce()
})

it('stores a stashed keyring and makes its last account the current one', async () => {
  const onSwitch = vi.fn()
  eventBus.on(EVENT_SWITCH_ACCOUNT, onSwitch)
  const keyring = new HdKeyring({mnemonic: PHRASE, activeIndexes: [0, 1, 2]})
  await addKeyring(addKeyringToStash(keyring))
  const last = {address: PHRASE_ADDRESSES[2], type: 'HD Key Tree', brandName: 'HD Key Tree'}
  // `addKeyring` resolves without waiting for the switch of account, hence the polling.
  await vi.waitFor(() => expect(onSwitch).toHaveBeenCalledExactlyOnceWith(last))
  expect(preferenceService.getCurrentAccount()).toEqual(last)
  expect(keyringService.keyrings).toContain(keyring)

  await expect(addKeyring(99)).rejects.toThrow('failed to addKeyring, keyring is undefined')
  await expect(_setCurrentAccountFromKeyring(new SimpleKeyring())).rejects.toThrow('the current account is empty')
})

it('names the private key before the seed phrase that gives the same address', async () => {
  const [both = '', onlyPhrase = ''] = PHRASE_ADDRESSES
  expect(await hasPrivateKeyInWallet(both)).toBe('Simple Key Pair')
  // The private key of this address was only stashed, never stored, so just the seed phrase holds
  // it.
  expect(await hasPrivateKeyInWallet(onlyPhrase)).toBe('HD Key Tree')
  expect(await hasPrivateKeyInWallet(`0x${'1'.repeat(40)}`)).toBe(false)
})
