import {validateMnemonic} from '@scure/bip39'
import {wordlist} from '@scure/bip39/wordlists/english.js'
import {isSameAddress} from '@/core/foundation/format/address'
import {groupBy, largestFirst} from '@/core/foundation/lists'
import {t} from '@/i18n'
import type {IndexedAddress, Keyring} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import {generatePhrase} from '../seed/generatePhrase'
import {HD_PATH_TEMPLATES, hdPathTypeOf, type LedgerHDPathType} from '../seed/hdPaths'
import {SeedWallet} from '../seed/SeedWallet'
import {seedOfPhrase} from '../seed/seedOfPhrase'
import {assertOneSecret, combineShares} from '../seed/slip39/combineShares'
import {decodeShare, type Share} from '../seed/slip39/share'
import {KeyHoldingKeyring} from './KeyHoldingKeyring'

/** How an account was derived. */
interface AccountDetail {
  hdPath: string
  hdPathType: LedgerHDPathType
  index: number
}

export interface HdKeyringData {
  mnemonic?: string | null
  activeIndexes?: number[]
  hdPath?: string
  byImport?: boolean
  index?: number
  needPassphrase?: boolean
  accounts?: string[]
  accountDetails?: Record<string, AccountDetail>
  publicKey?: string
  isSlip39?: boolean
}

interface HdKeyringOptions extends HdKeyringData {
  passphrase?: string
}

/**
 * The accounts of one seed phrase with one passphrase. The passphrase is never stored: after an unlock the accounts
 * are listed, and nothing is signed or derived until it is given again.
 *
 * The seed is computed when something first needs a key, so an unlock costs none. `publicKey` is known from the first
 * answer of any asynchronous member on.
 */
export class HdKeyring extends KeyHoldingKeyring {
  static readonly type = KEYRING_TYPE.HdKeyring
  readonly type = KEYRING_TYPE.HdKeyring

  /** SLIP-39 shares stand one a line. */
  mnemonic: string | null = null
  passphrase = ''
  needPassphrase = false
  accounts: string[] = []
  /** By lower-case address. */
  accountDetails: Record<string, AccountDetail> = {}
  activeIndexes: number[] = []
  /** Number of the phrase among the wallet's phrases. */
  index = 0
  byImport = false
  publicKey = ''
  isSlip39 = false
  page = 0
  readonly perPage = 5

  /** Template of the indexes that came without addresses. */
  #givenPath: string = HD_PATH_TEMPLATES.BIP44
  #ready: Promise<string[]> | null = null
  #wallet: {passphrase: string; opened: Promise<SeedWallet>} | null = null

  constructor(options: HdKeyringOptions = {}) {
    super()
    this.#read(options)
  }

  static slip39DecodeMnemonic(text: string): Share {
    return decodeShare(text)
  }

  static slip39DecodeMnemonics(list: string[]): Share[] {
    const shares = list.map(decodeShare)
    assertOneSecret(shares)
    return shares
  }

  /** Only shares that are enough to open their secret count. */
  static checkMnemonicIsSlip39(text: string): boolean {
    try {
      combineShares(text.split('\n').map(decodeShare))
      return true
    } catch {
      return false
    }
  }

  static validateMnemonic(text: string): boolean {
    return HdKeyring.checkMnemonicIsSlip39(text) || validateMnemonic(text, wordlist)
  }

  /** Template of the next address: it belongs where most others are, and the first one where every wallet looks. */
  get hdPath(): string {
    const paths = this.accounts.flatMap(address => this.accountDetails[address]?.hdPath ?? [])
    const [most] = largestFirst([...groupBy(paths, path => path).values()], ({length}) => length)
    return most?.[0] ?? (this.activeIndexes.length ? this.#givenPath : HD_PATH_TEMPLATES.BIP44)
  }

  generateMnemonic(): string {
    return generatePhrase()
  }

  async serialize(): Promise<HdKeyringData> {
    await this.#prepare()
    return {
      mnemonic: this.mnemonic,
      activeIndexes: this.activeIndexes,
      hdPath: this.hdPath,
      byImport: this.byImport,
      index: this.index,
      needPassphrase: this.needPassphrase,
      accounts: this.accounts,
      accountDetails: this.accountDetails,
      publicKey: this.publicKey,
      isSlip39: this.isSlip39,
    }
  }

  /** Gives the addresses that were activated because the data had only their indexes. */
  deserialize(data: HdKeyringOptions = {}): Promise<string[]> {
    this.#read(data)
    return this.#prepare()
  }

  async getAccounts(): Promise<string[]> {
    await this.#prepare()
    return [...this.accounts]
  }

  /** Adds the lowest indexes that are not held yet. */
  async addAccounts(count = 1): Promise<string[]> {
    this.mnemonic ??= this.generateMnemonic()
    const hdPath = this.hdPath
    const wallet = await this.#ownWallet()
    const indexes: number[] = []
    for (let index = 0; indexes.length < count; index++) {
      if (!this.#holds(wallet, hdPath, index)) indexes.push(index)
    }
    return this.#add(wallet, hdPath, indexes)
  }

  async activeAccounts(indexes: number[], hdPath = this.hdPath): Promise<string[]> {
    const wallet = await this.#ownWallet()
    const addresses = this.#add(wallet, hdPath, indexes)
    this.activeIndexes = [...new Set([...this.activeIndexes, ...indexes])]
    return addresses
  }

  removeAccount(address: string) {
    const key = address.toLowerCase()
    const {[key]: removed, ...others} = this.accountDetails
    this.activeIndexes = this.activeIndexes.filter(index => index !== removed?.index)
    this.accountDetails = others
    this.accounts = this.accounts.filter(account => account !== key)
  }

  /** The same phrase with the same passphrase. Both keyrings must know their `publicKey` by now. */
  isSameWallet(other: Keyring): boolean {
    return other instanceof HdKeyring && other.mnemonic === this.mnemonic && other.publicKey === this.publicKey
  }

  getInfoByAddress(address: string): (AccountDetail & {basePublicKey: string}) | null {
    const detail = this.accountDetails[address.toLowerCase()]
    return detail ? {...detail, basePublicKey: this.publicKey} : null
  }

  getFirstPage(): Promise<IndexedAddress[]> {
    this.page = 0
    return this.#turnPage(1)
  }

  getNextPage(): Promise<IndexedAddress[]> {
    return this.#turnPage(1)
  }

  getPreviousPage(): Promise<IndexedAddress[]> {
    return this.#turnPage(-1)
  }

  /** Indexes `start` to `end` - 1. */
  async getAddresses(start: number, end: number, hdPath = this.hdPath): Promise<IndexedAddress[]> {
    const wallet = await this.#ownWallet()
    return Array.from({length: end - start}, (_, offset) => ({
      address: wallet.addressAt(hdPath, start + offset),
      index: start + offset + 1,
    }))
  }

  /** A wrong passphrase is taken too; the keyring then has no key of its accounts. */
  async setPassphrase(passphrase: string) {
    this.passphrase = passphrase
    // Indexes that waited for the passphrase can be activated now.
    if (this.mnemonic && this.#isOwn(await this.#walletWith(passphrase))) this.#ready = null
  }

  async checkPassphrase(passphrase: string): Promise<boolean> {
    await this.#prepare()
    return this.#isOwn(await this.#walletWith(passphrase))
  }

  protected async privateKeyOf(address: string): Promise<Uint8Array> {
    const detail = this.accountDetails[address.toLowerCase()]
    if (!detail) throw new Error(`Address ${address} not found in this keyring`)
    const wallet = await this.#ownWallet()
    if (!isSameAddress(wallet.addressAt(detail.hdPath, detail.index), address)) {
      throw new Error(`The seed phrase does not give the key of ${address}`)
    }
    return wallet.privateKeyAt(detail.hdPath, detail.index)
  }

  #read(data: HdKeyringOptions) {
    if (data.mnemonic && typeof data.mnemonic !== 'string') throw new Error('The seed phrase is not a text')
    this.mnemonic = data.mnemonic ?? null
    this.passphrase = data.passphrase ?? ''
    this.needPassphrase = data.needPassphrase || Boolean(data.passphrase)
    this.byImport = Boolean(data.byImport)
    this.index = data.index ?? 0
    this.publicKey = data.publicKey ?? ''
    this.isSlip39 = data.isSlip39 || HdKeyring.checkMnemonicIsSlip39(this.mnemonic ?? '')
    this.activeIndexes = data.activeIndexes ?? []
    this.accounts = (data.accounts ?? []).map(address => address.toLowerCase())
    this.accountDetails = Object.fromEntries(
      Object.entries(data.accountDetails ?? {}).map(([address, detail]) => [address.toLowerCase(), detail]),
    )
    this.#givenPath = data.hdPath ?? HD_PATH_TEMPLATES.BIP44
    this.#ready = null
    this.#wallet = null
  }

  /** Completes what the constructor and `deserialize` have read. Runs once. */
  #prepare(): Promise<string[]> {
    this.#ready ??= this.#complete()
    return this.#ready
  }

  async #complete(): Promise<string[]> {
    const isNew = this.accounts.length === 0 && this.activeIndexes.length > 0
    if (!this.mnemonic || this.#lacksPassphrase || (this.publicKey && !isNew)) return []
    const wallet = await this.#ownWallet()
    return isNew ? this.#add(wallet, this.hdPath, this.activeIndexes) : []
  }

  get #lacksPassphrase(): boolean {
    return this.needPassphrase && !this.passphrase
  }

  /** Without the right passphrase every address would belong to another wallet. */
  async #ownWallet(): Promise<SeedWallet> {
    const wallet = this.#lacksPassphrase ? null : await this.#walletWith(this.passphrase)
    if (!wallet || !this.#isOwn(wallet)) throw new Error(t('background.error.passphraseNeeded'))
    this.publicKey ||= wallet.publicKey
    return wallet
  }

  #isOwn(wallet: SeedWallet): boolean {
    if (wallet.publicKey === this.publicKey) return true
    const [known] = Object.entries(this.accountDetails)
    if (known) return wallet.addressAt(known[1].hdPath, known[1].index) === known[0]
    return !this.publicKey
  }

  #walletWith(passphrase: string): Promise<SeedWallet> {
    if (!this.mnemonic) throw new Error('The keyring has no seed phrase')
    if (this.#wallet?.passphrase !== passphrase) {
      const opened = seedOfPhrase(this.mnemonic, passphrase).then(seed => new SeedWallet(seed))
      this.#wallet = {passphrase, opened}
    }
    return this.#wallet.opened
  }

  #holds(wallet: SeedWallet, hdPath: string, index: number): boolean {
    const details = Object.values(this.accountDetails)
    if (details.some(detail => detail.hdPath === hdPath && detail.index === index)) return true
    return this.accounts.includes(wallet.addressAt(hdPath, index))
  }

  #add(wallet: SeedWallet, hdPath: string, indexes: number[]): string[] {
    const hdPathType = hdPathTypeOf(hdPath)
    const added = indexes.map(index => ({address: wallet.addressAt(hdPath, index), index}))
    const details = added.map(({address, index}) => [address, {hdPath, hdPathType, index}])
    this.accountDetails = {...this.accountDetails, ...Object.fromEntries(details)}
    this.accounts = [...new Set([...this.accounts, ...added.map(({address}) => address)])]
    return added.map(({address}) => address)
  }

  #turnPage(step: 1 | -1): Promise<IndexedAddress[]> {
    this.page = Math.max(1, this.page + step)
    return this.getAddresses((this.page - 1) * this.perPage, this.page * this.perPage)
  }
}
