/*
 * Checks deriveNewAddress against the real keyring service, which is booted before each test and
 * reset after it, so that a phrase stored by one case does not reach the next. The cases cover a
 * new phrase, a gap in a held phrase and an address taken from another path.
 */
import {afterEach, beforeEach, expect, it} from 'vitest'
import {keyringService} from '@/core/container'
import {seedPhraseSource} from '@/core/importMore/seedPhraseSource'
import {addKeyringAndactiveAndPersistAccounts, getMnemonicAddressInfo} from '@/core/keyring/apis/apiMnemonic'
import {PHRASE, PHRASE_ADDRESSES} from '@/core/keyring/testWallet'
import {deriveNewAddress} from './deriveNewAddress'

const [FIRST = '', SECOND] = PHRASE_ADDRESSES

beforeEach(() => keyringService.boot('password'))
afterEach(() => keyringService.dangerouslyResetPasswordAndKeyrings('password'))

it('offers the first address of a new phrase each time, and stores nothing', async () => {
  const offers = [await deriveNewAddress(), await deriveNewAddress()]
  expect(offers).toMatchObject([{index: 1}, {index: 1}])
  expect(new Set(offers.map(({mnemonics}) => mnemonics)).size).toBe(2)
  expect(keyringService.keyrings).toEqual([])
})

it('offers the lowest address of a held phrase that is not in the wallet', async () => {
  // Index 3 is left out as the gap to be found. Indexes count from 1 while PHRASE_ADDRESSES counts
  // from 0, so the expected address is PHRASE_ADDRESSES[2].
  const accounts = [1, 2, 4].map(index => ({address: '', index}))
  await addKeyringAndactiveAndPersistAccounts(PHRASE, '', accounts)
  const {basePublicKey = ''} = (await getMnemonicAddressInfo(FIRST)) ?? {}
  expect(await deriveNewAddress(basePublicKey)).toMatchObject({
    address: PHRASE_ADDRESSES[2],
    index: 3,
    mnemonics: PHRASE,
  })
})

it('stays with the addresses of the phrase when one is taken from another path', async () => {
  await addKeyringAndactiveAndPersistAccounts(PHRASE, '', [{address: FIRST, index: 1}])
  const {basePublicKey = ''} = (await getMnemonicAddressInfo(FIRST)) ?? {}
  const list = seedPhraseSource({mnemonics: PHRASE})
  const legacy = await list.getAddresses(0, 1, 'Legacy')
  await list.importAddresses(legacy, 'Legacy')
  expect(await getMnemonicAddressInfo(legacy[0]?.address ?? '')).toMatchObject({hdPathType: 'Legacy'})
  // Index 1 is held already, so the offer is SECOND, and not a further address of the Legacy path
  // used just before.
  expect(await deriveNewAddress(basePublicKey)).toMatchObject({address: SECOND})
})
