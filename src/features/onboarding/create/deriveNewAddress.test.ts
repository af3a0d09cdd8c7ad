import {beforeEach, expect, it} from 'vitest'
import {keyringService} from '@/core/container'
import {addKeyringAndactiveAndPersistAccounts, getMnemonicAddressInfo} from '@/core/keyring/apis/apiMnemonic'
import {PHRASE, PHRASE_ADDRESSES} from '@/core/keyring/testWallet'
import {deriveNewAddress} from './deriveNewAddress'

const [FIRST = ''] = PHRASE_ADDRESSES

beforeEach(() => keyringService.boot('password'))

it('offers the first address of a new phrase each time, and stores nothing', async () => {
  const offers = [await deriveNewAddress(), await deriveNewAddress()]
  expect(offers).toMatchObject([{index: 1}, {index: 1}])
  expect(new Set(offers.map(({mnemonics}) => mnemonics)).size).toBe(2)
  expect(keyringService.keyrings).toEqual([])
})

it('offers the lowest address of a held phrase that is not in the wallet', async () => {
  const accounts = [1, 2, 4].map(index => ({address: '', index}))
  await addKeyringAndactiveAndPersistAccounts(PHRASE, '', accounts)
  const {basePublicKey = ''} = (await getMnemonicAddressInfo(FIRST)) ?? {}
  expect(await deriveNewAddress(basePublicKey)).toMatchObject({
    address: PHRASE_ADDRESSES[2],
    index: 3,
    mnemonics: PHRASE,
  })
})
