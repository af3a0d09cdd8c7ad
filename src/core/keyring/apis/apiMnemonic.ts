import type {ImportSuccessParams} from '@/core/accounts/ImportSuccessParams'
import {contactService, hdKeyringService, keyringService, preferenceService} from '@/core/container'
import {navigate, replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {throwErrorIfInvalidPwd} from '@/core/lock/apisLock'
import {t} from '@/i18n'
import type {IndexedAddress, Keyring} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import {HdKeyring} from '../kinds/HdKeyring'
import {onSetAddressAlias} from '../onSetAddressAlias'
import {secretHolder} from '../secretHolder'
import {HD_PATH_TEMPLATES} from '../seed/hdPaths'
import {callKeyring} from './apiKeyring'
import {addKeyringToStash, stashKeyrings} from './keyringStash'

const {HdKeyring: HD_TYPE} = KEYRING_TYPE

/** "address", or anything else for a public key. */
export type LookupKind = 'address' | 'publickey'

// The seed phrase of an address

export async function getMnemonics(password: string, address: string): Promise<string> {
  await throwErrorIfInvalidPwd(password)
  return phraseOf(await keyringService.getKeyringForAccount(address, HD_TYPE))
}

export async function getMnemonicByAddress(address: string): Promise<string> {
  return phraseOf(await getKeyringByAddress(address))
}

export async function getMnemonicAddressInfo(address: string) {
  return (await getKeyringByAddress(address)).getInfoByAddress(address)
}

export async function getKeyringAccountsByAddress(address: string): Promise<string[]> {
  return (await getKeyringByAddress(address)).getAccounts()
}

// A new seed phrase, until its user has written it down

export const generateMnemonic = async () => keyringService.generateMnemonic()
export const generatePreMnemonic = () => keyringService.generatePreMnemonic()
export const getPreMnemonics = () => keyringService.getPreMnemonics()
export const removePreMnemonics = async () => keyringService.removePreMnemonics()

export async function createKeyringWithMnemonics(mnemonic: string): Promise<Keyring> {
  const keyring = await keyringService.createKeyringWithMnemonics(mnemonic)
  keyringService.removePreMnemonics()
  return keyring
}

/** The address that a wallet of this phrase, without a passphrase, has at the index. */
export async function getAddressFromMnemonic(mnemonic: string, index: number): Promise<string> {
  const [derived] = await new HdKeyring({mnemonic}).getAddresses(index, index + 1)
  if (!derived) throw new Error('background.error.phraseWithoutAddress')
  return derived.address
}

export const slip39DecodeMnemonic = async (share: string) => HdKeyring.slip39DecodeMnemonic(share)
export const slip39DecodeMnemonics = async (shares: string[]) => HdKeyring.slip39DecodeMnemonics(shares)

// Look-ups among the wallet's seed phrases

function hdKeyrings(): HdKeyring[] {
  return keyringService.keyrings.filter(keyring => keyring instanceof HdKeyring).filter(({mnemonic}) => mnemonic)
}

async function findKeyring(isWanted: (keyring: HdKeyring) => Promise<boolean>): Promise<HdKeyring | undefined> {
  for (const keyring of hdKeyrings()) if (await isWanted(keyring)) return keyring
  return undefined
}

/** Public keys are known from the keyring's first answer on. */
async function publicKeyOf(keyring: HdKeyring): Promise<string> {
  await keyring.getAccounts()
  return keyring.publicKey
}

async function getKeyringByAddress(address: string): Promise<HdKeyring> {
  const keyring = await findKeyring(async other => (await other.getAccounts()).includes(address))
  if (!keyring) throw new Error(t('background.error.notFoundKeyringByAddress'))
  return keyring
}

const findByPublicKey = (publicKey: string) => findKeyring(async keyring => (await publicKeyOf(keyring)) === publicKey)

export async function getMnemonicKeyring(kind: LookupKind, value: string): Promise<HdKeyring> {
  if (kind === 'address') return getKeyringByAddress(value)
  const keyring = await findByPublicKey(value)
  if (!keyring) throw new Error(t('background.error.notFoundKeyringByAddress'))
  return keyring
}

export async function getMnemonicKeyringIfNeedPassphrase(kind: LookupKind, value: string): Promise<boolean> {
  return (await getMnemonicKeyring(kind, value)).needPassphrase
}

export async function getMnemonicKeyringPassphrase(kind: LookupKind, value: string): Promise<string> {
  return (await getMnemonicKeyring(kind, value)).passphrase
}

/** The keyring can derive and sign again once the right passphrase was given. */
export async function checkPassphraseBelongToMnemonic(
  kind: LookupKind,
  value: string,
  passphrase: string,
): Promise<boolean> {
  return takesPassphrase(await getMnemonicKeyring(kind, value), passphrase)
}

async function takesPassphrase(keyring: HdKeyring, passphrase: string): Promise<boolean> {
  const isRight = await keyring.checkPassphrase(passphrase)
  if (isRight) await keyring.setPassphrase(passphrase)
  return isRight
}

export async function getMnemonicFromPublicKey(publicKey: string): Promise<string | undefined> {
  const keyring = await findByPublicKey(publicKey)
  return keyring && phraseOf(keyring)
}

export async function getMnemonicKeyRingIdFromPublicKey(publicKey: string): Promise<number | undefined> {
  const keyring = await findByPublicKey(publicKey)
  return keyring && stashIdOf(keyring)
}

export async function removeMnemonicsKeyRingByPublicKey(publicKey: string): Promise<void> {
  const keyring = await findByPublicKey(publicKey)
  await keyringService.removeKeyringByPublicKey(publicKey)
  for (const [id, stashed] of stashKeyrings) if (keyring?.isSameWallet(stashed)) stashKeyrings.delete(id)
}

export async function checkHasMnemonic(): Promise<boolean> {
  const keyring = keyringService.getKeyringByType(HD_TYPE)
  return keyring instanceof HdKeyring && Boolean(keyring.mnemonic)
}

/** The wallet of exactly this passphrase, none included. */
async function findWallet(mnemonic: string, passphrase: string): Promise<HdKeyring | undefined> {
  if (HdKeyring.checkMnemonicIsSlip39(mnemonic)) return findWalletOfShares(mnemonic, passphrase)
  const keyrings = hdKeyrings().filter(keyring => keyring.mnemonic === mnemonic)
  if (!passphrase) return keyrings.find(keyring => !keyring.needPassphrase)
  for (const keyring of keyrings) if (await takesPassphrase(keyring, passphrase)) return keyring
  return undefined
}

/** The shares of a secret may be entered in another order, or other ones of them. */
async function findWalletOfShares(mnemonic: string, passphrase: string): Promise<HdKeyring | undefined> {
  const keyring = await findByPublicKey(await publicKeyOf(new HdKeyring({mnemonic, passphrase})))
  if (passphrase) await keyring?.setPassphrase(passphrase)
  return keyring
}

/** Without a passphrase this also finds the only wallet of the phrase, whatever its passphrase. */
export async function getKeyringByMnemonic(mnemonic: string, passphrase = ''): Promise<HdKeyring | undefined> {
  const exact = await findWallet(mnemonic, passphrase)
  if (exact || passphrase) return exact
  const [only, another] = hdKeyrings().filter(keyring => keyring.mnemonic === mnemonic)
  return another ? undefined : only
}

export async function requestHDKeyringByMnemonics(
  mnemonic: string,
  method: string,
  passphrase: string,
  ...args: unknown[]
): Promise<unknown> {
  const keyring = await getKeyringByMnemonic(mnemonic, passphrase)
  if (!keyring) throw new Error('failed to requestHDKeyringByMnemonics, no keyring found.')
  return callKeyring(keyring, method, args)
}

// Routes refer to a seed phrase by its stash id

async function stashIdOf(keyring: HdKeyring): Promise<number> {
  await publicKeyOf(keyring)
  const known = [...stashKeyrings].find(([, stashed]) => keyring.isSameWallet(stashed))
  if (!known) return addKeyringToStash(keyring)
  // A merge replaces the wallet's keyrings: the id must lead to the one that is stored.
  stashKeyrings.set(known[0], keyring)
  return known[0]
}

// Adding seed phrases and their addresses

/** A new phrase is stored, still without an address, once this has resolved. */
export async function generateKeyringWithMnemonic(
  mnemonic: string,
  passphrase = '',
  byImport = false,
): Promise<{keyringId: number; isExistedKR: boolean}> {
  if (!HdKeyring.validateMnemonic(mnemonic)) throw new Error(t('background.error.invalidMnemonic'))
  const existing = await findWallet(mnemonic, passphrase)
  if (existing) return {keyringId: await stashIdOf(existing), isExistedKR: true}

  const keyring = new HdKeyring({mnemonic, passphrase, byImport})
  const stored = await keyringService.addSeedPhrase(keyring)
  return {keyringId: await stashIdOf(stored), isExistedKR: stored !== keyring}
}

export async function activeAndPersistAccountsByMnemonics(
  mnemonic: string,
  passphrase: string,
  choice: IndexedAddress[],
  setsAliases = false,
  hdPath?: string,
): Promise<void> {
  const keyring = await getKeyringByMnemonic(mnemonic, passphrase)
  if (!keyring) throw new Error('[activeAndPersistAccountsByMnemonics] no keyring found.')
  const addresses = await keyringService.activateAccounts(keyring, indexesOf(choice), hdPath)
  welcomeAddresses(keyring, addresses, setsAliases)
}

/** For a phrase that was made here. It enters the vault together with its first addresses. */
export async function addKeyringAndactiveAndPersistAccounts(
  mnemonic: string,
  passphrase: string,
  choice: IndexedAddress[],
  setsAliases = false,
): Promise<void> {
  const keyring = new HdKeyring({mnemonic, passphrase})
  const addresses = await keyring.activeAccounts(indexesOf(choice))
  const stored = await keyringService.addSeedPhrase(keyring)
  if (stored !== keyring) await keyringService.activateAccounts(stored, indexesOf(choice))
  welcomeAddresses(stored, addresses, setsAliases)
}

/** A choice counts from 1, a derivation from 0. */
function indexesOf(choice: IndexedAddress[]): number[] {
  return choice.map(({index}) => index - 1)
}

/** Names the stored addresses. The first one becomes current where none is. */
function welcomeAddresses(keyring: HdKeyring, addresses: string[], setsAliases: boolean) {
  const accounts = addresses.map(address => ({address, type: HD_TYPE, brandName: HD_TYPE}))
  const [first] = accounts
  if (!first) return
  const basePublicKey = keyring.getInfoByAddress(first.address)?.basePublicKey
  if (basePublicKey) hdKeyringService.addUnixRecord(basePublicKey)
  if (setsAliases) for (const account of accounts) void onSetAddressAlias(null, account, contactService)
  if (!preferenceService.getFallbackAccount()) preferenceService.setCurrentAccount(first)
}

// Both lead nowhere when the visit has ended by then. They give what was added, for the caller to tell of it.

/** On top of the current screens. */
export async function addMnemonicKeyringAndGotoSuccessScreen(
  mnemonic: string,
  passphrase = '',
  visit?: AbortSignal,
): Promise<string[] | undefined> {
  const params = await addFirstAddresses([mnemonic], passphrase, visit)
  if (visit?.aborted) return [params.address].flat()
  keyringService.removePreMnemonics()
  navigate(RootNames.StackAddress, {screen: RootNames.ImportSuccess, params})
}

/** The success screen is then the only one. */
export async function addMnemonicKeyringAndGotoSuccessScreen2024(
  mnemonics: string | string[],
  passphrase = '',
  visit?: AbortSignal,
): Promise<string[] | undefined> {
  const params = await addFirstAddresses([mnemonics].flat(), passphrase, visit)
  if (visit?.aborted) return [params.address].flat()
  replaceToFirst(RootNames.StackAddress, {screen: RootNames.ImportSuccess2024, params})
}

/** Gives the parameters of the success screen. After the end of the visit no further phrase is added. */
async function addFirstAddresses(
  phrases: string[],
  passphrase: string,
  visit?: AbortSignal,
): Promise<ImportSuccessParams> {
  const added: {address: string; keyringId: number; isExistedKR: boolean}[] = []
  for (const mnemonic of phrases) {
    if (added.length && visit?.aborted) break
    added.push(await addFirstAddress(mnemonic, passphrase))
  }

  const params = {type: HD_TYPE, brandName: HD_TYPE, isFirstImport: true, address: added.map(({address}) => address)}
  const [only, another] = added
  if (!only || another) return params
  return {
    ...params,
    secret: visit?.aborted ? undefined : secretHolder.put({mnemonics: phrases[0], passphrase}),
    keyringId: only.keyringId,
    isExistedKR: only.isExistedKR,
  }
}

/** That of `getAddressFromMnemonic`, wherever the wallet's addresses of the phrase are. */
async function addFirstAddress(mnemonic: string, passphrase: string) {
  const generated = await generateKeyringWithMnemonic(mnemonic, passphrase)
  const {BIP44} = HD_PATH_TEMPLATES
  const keyring = await getKeyringByMnemonic(mnemonic, passphrase)
  const [first] = (await keyring?.getAddresses(0, 1, BIP44)) ?? []
  if (!first) throw new Error('background.error.phraseWithoutAddress')
  await activeAndPersistAccountsByMnemonics(mnemonic, passphrase, [first], true, BIP44)
  return {...generated, address: first.address}
}

function phraseOf(keyring: Keyring): string {
  if (keyring instanceof HdKeyring && keyring.mnemonic) return keyring.mnemonic
  throw new Error(t('background.error.notFoundKeyringByAddress'))
}
