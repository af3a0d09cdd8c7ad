/*
 * Runs imports, unlocks, exports and deletions of seed phrases and private keys through the api
 * functions, against the services of the container themselves. The cases share those services, so
 * each one starts with a booted keyring service and ends with a reset of the keyrings and the
 * current account. A phrase first becomes a keyring with a numeric id, then chosen addresses are
 * stored, and the outcome is read back from the services. Storage failures and navigation are
 * simulated by spies.
 */
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {contactService, hdKeyringService, keyringService, preferenceService} from '@/core/container'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {keyringStorage} from '@/core/foundation/storage/appStorage'
import {secretHolder} from '../secretHolder'
import {HD_PATH_TEMPLATES} from '../seed/hdPaths'
import vectors from '../seed/slip39/vectors.json'
import {PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY} from '../testWallet'
import {requestKeyring, stashKeyrings} from './apiKeyring'
import * as apiMnemonic from './apiMnemonic'
import {getPrivateKey, importPrivateKey} from './apiPrivateKey'

const [FIRST = '', SECOND = ''] = PHRASE_ADDRESSES
/**
 * `index` counts from 1 here, as candidates are numbered on screens: 1 is derivation index 0, the
 * first address of the phrase.
 */
const FIRST_CHOICE = {address: FIRST, index: 1}
const OTHER_PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

// The same password is used below for the reset, the unlock and reading the phrase back.
beforeEach(() => keyringService.boot('password'))
afterEach(async () => {
  // A keyring left behind would turn the next import of the same phrase or key into a duplicate.
  await keyringService.dangerouslyResetPasswordAndKeyrings('password')
  // An import sets the current account where there is none, so a leftover account would hide what
  // the next case did.
  preferenceService.setCurrentAccount(null)
})

// The first three rows lose their blanks, line breaks, invisible marks and 0x and end as the same
// 64 digits. Rows four and five have 63 and 66 digits and fail on length. The last two have 64
// characters and pass that check, but zero lies outside the range of valid keys and z is no hex
// digit, so parsing refuses them.
it.each([
  {text: `  0x${PRIVATE_KEY}\r\n`},
  {text: `${PRIVATE_KEY.slice(0, 30)}\n${PRIVATE_KEY.slice(30)}`},
  {text: `\ufeff${PRIVATE_KEY}\u200b`},
  {text: PRIVATE_KEY.slice(1), fails: true},
  {text: `${PRIVATE_KEY}00`, fails: true},
  {text: '0'.repeat(64), fails: true},
  {text: 'z'.repeat(64), fails: true},
])('takes a private key as it was pasted: $text', async ({text, fails}) => {
  if (fails) {
    await expect(importPrivateKey(text)).rejects.toThrow('The private key is invalid')
    return
  }
  const account = {address: FIRST, type: 'Simple Key Pair', brandName: 'Simple Key Pair'}
  expect(await importPrivateKey(text)).toEqual([account])
  expect(preferenceService.getCurrentAccount()).toEqual(account)
  expect(await getPrivateKey(account)).toBe(PRIVATE_KEY)
  // However it was pasted, the text is cleaned to the same key, so a second import meets the
  // stored account.
  await expect(importPrivateKey(text)).rejects.toMatchObject({name: 'DuplicateAccountError', message: FIRST})
})

it('keeps the wallet of a phrase apart from those under its passphrases', async () => {
  const secret = await apiMnemonic.generateKeyringWithMnemonic(PHRASE, 'secret')
  const underSecret = await apiMnemonic.getKeyringByMnemonic(PHRASE, 'secret')
  expect(await apiMnemonic.getKeyringByMnemonic(PHRASE, 'other')).toBeUndefined()
  // While the wallet under 'secret' is the only one of this phrase, a lookup without a passphrase
  // falls back to it. Once the plain wallet exists, the same lookup finds that one instead.
  expect(await apiMnemonic.getKeyringByMnemonic(PHRASE)).toBe(underSecret)

  const plain = await apiMnemonic.generateKeyringWithMnemonic(PHRASE)
  // The stash counts its ids up by one, so the plain wallet gets the id after that of the wallet
  // under the passphrase.
  expect(plain).toEqual({keyringId: secret.keyringId + 1, isExistedKR: false})
  expect(await apiMnemonic.getKeyringByMnemonic(PHRASE)).not.toBe(underSecret)
  // Importing again returns the id given before and flags the keyring as existing, which is why
  // the count below stays at two.
  expect(await apiMnemonic.generateKeyringWithMnemonic(PHRASE)).toEqual({...plain, isExistedKR: true})
  expect(await apiMnemonic.generateKeyringWithMnemonic(PHRASE, 'secret')).toEqual({...secret, isExistedKR: true})
  expect(keyringService.keyrings).toHaveLength(2)
  await expect(apiMnemonic.generateKeyringWithMnemonic(`${PHRASE} junkk`)).rejects.toThrow('The seed phrase is invalid')
})

it('knows the wallet of a secret by other shares of it', async () => {
  const secret = '7c3397a292a5941682d7a4ae2d898d11'
  // Picks the first two vectors whose third column is this secret. Their second column may be one
  // share or a list of shares; `[list].flat()` makes a list of either, and joining gives one share
  // per line, the form in which the api takes them.
  const [shares = '', others = ''] = vectors
    .filter(vector => vector[2] === secret)
    .map(([, list]) => [list].flat().join('\n'))
  // The passphrase takes part in the identity of the wallet, so the second round starts with a new
  // keyring although the shares are the same.
  for (const passphrase of ['', 'secret']) {
    const first = await apiMnemonic.generateKeyringWithMnemonic(shares, passphrase)
    expect(first.isExistedKR).toBe(false)
    expect(await apiMnemonic.generateKeyringWithMnemonic(others, passphrase)).toEqual({...first, isExistedKR: true})
    await apiMnemonic.activeAndPersistAccountsByMnemonics(others, passphrase, [{address: '', index: 1}])
  }
  expect(keyringService.keyrings).toHaveLength(2)
  // One account was stored per round; a set of two shows that the passphrases lead to different
  // addresses.
  expect(new Set(await keyringService.getAccounts()).size).toBe(2)
})

it('stores a phrase once that is imported twice at once', async () => {
  // None of the imports waits for the one before, so both copies of the phrase are under way
  // before either is stored.
  const imports = [PHRASE, PHRASE, OTHER_PHRASE].map(phrase => apiMnemonic.generateKeyringWithMnemonic(phrase))
  const [one, again] = await Promise.all(imports)
  expect(one?.keyringId).toBe(again?.keyringId)
  // Which of the two comes first is left open; sorting puts false before true, so exactly one of
  // them must have found the keyring existing.
  expect([one?.isExistedKR, again?.isExistedKR].sort()).toEqual([false, true])
  // Three imports leave two keyrings, numbered 0 and 1: the repeated phrase uses up no index.
  expect(await Promise.all(keyringService.keyrings.map(keyring => keyring.serialize()))).toMatchObject([
    {index: 0},
    {index: 1},
  ])
})

it('holds no secret in memory after every key was deleted', async () => {
  const {keyringId} = await apiMnemonic.generateKeyringWithMnemonic(PHRASE)
  const handle = secretHolder.put({mnemonics: PHRASE})
  await keyringService.dangerouslyResetPasswordAndKeyrings('password', 'password')
  // The stash clears itself on the `deletedAllKeys` event, and the handle of the secret must lead
  // nowhere by then as well.
  expect([stashKeyrings.get(keyringId), secretHolder.get(handle)]).toEqual([undefined, undefined])
})

it('opens the wallet of a passphrase again after an unlock', async () => {
  const {keyringId} = await apiMnemonic.generateKeyringWithMnemonic(PHRASE, 'secret')
  const choice = (await requestKeyring('HD Key Tree', 'getAddresses', keyringId, 0, 1)) ?? []
  const address = choice[0]?.address ?? ''
  await apiMnemonic.activeAndPersistAccountsByMnemonics(PHRASE, 'secret', choice)
  // Locking empties the stash, so the id from before is dead even after the unlock, and the wallet
  // has to be found by address or public key from here on.
  await keyringService.setLocked()
  await keyringService.submitPassword('password')

  await expect(requestKeyring('HD Key Tree', 'getAccounts', keyringId)).rejects.toThrow('keyring is undefined')
  const {basePublicKey = ''} = (await apiMnemonic.getMnemonicAddressInfo(address)) ?? {}
  // The passphrase is not stored with the phrase, so the unlocked keyring still asks for it.
  expect(await apiMnemonic.getMnemonicKeyringIfNeedPassphrase('publickey', basePublicKey)).toBe(true)
  expect(await apiMnemonic.checkPassphraseBelongToMnemonic('address', address, 'wrong')).toBe(false)
  await expect(getPrivateKey({address, type: 'HD Key Tree'})).rejects.toThrow('passphrase')
  // A check that succeeds also opens the keyring: the export refused just above works right after
  // it, with no other call between. The check with the wrong passphrase had no such effect.
  expect(await apiMnemonic.checkPassphraseBelongToMnemonic('address', address, 'secret')).toBe(true)
  expect(await getPrivateKey({address, type: 'HD Key Tree'})).toMatch(/^[0-9a-f]{64}$/)

  expect(await apiMnemonic.getMnemonics('password', address)).toBe(PHRASE)
  await apiMnemonic.removeMnemonicsKeyRingByPublicKey(basePublicKey)
  expect(await apiMnemonic.checkHasMnemonic()).toBe(false)
  await expect(apiMnemonic.getMnemonicByAddress(address)).rejects.toThrow("Can't find keyring by address")
})

it('names the chosen addresses and makes the first one current', async () => {
  // Deliberately not in the order of the indexes: the accounts keep the order of the choice, and
  // its first entry, index 2, becomes the current account.
  const choice = [
    {address: SECOND, index: 2},
    {address: FIRST, index: 1},
  ]
  await apiMnemonic.addKeyringAndactiveAndPersistAccounts(PHRASE, '', choice, true)
  expect(await apiMnemonic.getKeyringAccountsByAddress(FIRST)).toEqual([SECOND, FIRST])
  expect(Object.keys(contactService.getAliasByMap())).toEqual(expect.arrayContaining([FIRST, SECOND]))
  expect(preferenceService.getCurrentAccount()).toMatchObject({address: SECOND, type: 'HD Key Tree'})
  const {basePublicKey = ''} = (await apiMnemonic.getMnemonicAddressInfo(FIRST)) ?? {}
  expect(hdKeyringService.getStore()[basePublicKey]).toBeGreaterThan(0)
})

it.each([
  {way: 'a new phrase', add: () => apiMnemonic.addKeyringAndactiveAndPersistAccounts(PHRASE, '', [FIRST_CHOICE])},
  {way: 'an imported phrase', add: () => apiMnemonic.addMnemonicKeyringAndGotoSuccessScreen(PHRASE)},
  {way: 'a private key', add: () => importPrivateKey(PRIVATE_KEY)},
])('reports that $way could not be stored', async ({add}) => {
  // Makes each write to the keyring storage throw, so the three ways of importing fail at the
  // moment of storing.
  const write = vi.spyOn(keyringStorage, 'setItem').mockImplementation(() => {
    throw new Error('disk full')
  })
  await expect(add()).rejects.toThrow('disk full')
  // Writing has to work again before the hook after each test resets the keyrings.
  write.mockRestore()
  // A failed import must leave no trace in memory either: no address in the service and no current
  // account pointing at one.
  expect(await keyringService.getAllAddresses()).toEqual([])
  expect(preferenceService.getCurrentAccount()).toBeNull()
})

it('restores the address that a backup shows, wherever the others of the phrase are', async () => {
  const shown = await apiMnemonic.getAddressFromMnemonic(PHRASE, 0)
  await apiMnemonic.generateKeyringWithMnemonic(PHRASE)
  const {Legacy} = HD_PATH_TEMPLATES
  // Choice 1 is derivation index 0, which is m/44'/60'/0'/0 under Legacy but m/44'/60'/0'/0/0
  // under the default template. The stored address thus differs from the shown one although the
  // index is equal, and the import below must still add the shown one.
  await apiMnemonic.activeAndPersistAccountsByMnemonics(PHRASE, '', [FIRST_CHOICE], false, Legacy)
  await apiMnemonic.addMnemonicKeyringAndGotoSuccessScreen2024(PHRASE)
  expect(await keyringService.getAccounts()).toEqual([expect.not.stringMatching(shown), shown])
})

it('shows what was imported on routes that carry no secret', async () => {
  const replaceToFirst = vi.fn()
  connectNavigator({
    isReady: () => true,
    currentRouteName: () => undefined,
    navigate: vi.fn(),
    push: vi.fn(),
    replace: vi.fn(),
    replaceToFirst,
  })

  await apiMnemonic.addMnemonicKeyringAndGotoSuccessScreen2024(PHRASE, 'hidden')
  const [stack, {screen, params}] = replaceToFirst.mock.calls[0] ?? []
  expect([stack, screen]).toEqual(['StackAddress', 'ImportSuccess2024'])
  expect(params).toMatchObject({type: 'HD Key Tree', isFirstImport: true, isExistedKR: false})
  // Searching the parameters as text also finds a secret that is nested inside them.
  expect(JSON.stringify(params)).not.toMatch(/junk|hidden/)
  // The route carries a handle, and the phrase and passphrase are fetched from the holder with it.
  expect(secretHolder.get(params.secret)).toEqual({mnemonics: PHRASE, passphrase: 'hidden'})

  // With several phrases the parameters hold addresses and no handle. FIRST is expected because
  // the phrase comes without a passphrase this time, which makes it another wallet than the one
  // imported above.
  await apiMnemonic.addMnemonicKeyringAndGotoSuccessScreen2024([PHRASE, OTHER_PHRASE])
  expect(replaceToFirst).toHaveBeenLastCalledWith('StackAddress', {
    screen: 'ImportSuccess2024',
    params: {
      type: 'HD Key Tree',
      brandName: 'HD Key Tree',
      isFirstImport: true,
      address: [FIRST, expect.stringMatching(/^0x/)],
    },
  })
  await keyringService.setLocked()
  // Handles die with the lock, so a screen that is still open can no longer reach the phrase.
  expect(secretHolder.get(params.secret)).toBeUndefined()
  connectNavigator(null)
})
