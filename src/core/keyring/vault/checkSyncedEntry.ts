import {isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import type {KeyringSerializedData} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import {HdKeyring, type HdKeyringData} from '../kinds/HdKeyring'
import {HD_PATH_TEMPLATES, isDerivationIndex} from '../seed/hdPaths'
import {SeedWallet} from '../seed/SeedWallet'
import {seedOfPhrase} from '../seed/seedOfPhrase'

type SyncedSeed = HdKeyringData & {mnemonic: string}

const isFlag = (value: unknown) => typeof value === 'boolean'
const isTemplate = (value: unknown) => Object.values(HD_PATH_TEMPLATES).some(template => template === value)
const isDetail = ([address, detail]: [string, unknown]) =>
  isValidHexAddress(address) && isRecord(detail) && isTemplate(detail.hdPath) && isDerivationIndex(detail.index)

/** What each field of a seed entry must be when it is there. */
const OPTIONAL_FIELDS: Record<Exclude<keyof HdKeyringData, 'mnemonic'>, (value: unknown) => boolean> = {
  accountDetails: value => isRecord(value) && Object.entries(value).every(isDetail),
  accounts: Array.isArray,
  activeIndexes: value => Array.isArray(value) && value.every(isDerivationIndex),
  hdPath: isTemplate,
  index: Number.isInteger,
  publicKey: value => typeof value === 'string',
  byImport: isFlag,
  needPassphrase: isFlag,
  isSlip39: isFlag,
}

/**
 * An entry of another wallet's vault, fit to be merged into this one. Throws when it is not. An address that the
 * person cannot spend from must never appear among those of their seed phrase.
 */
export async function checkSyncedEntry({type, data}: KeyringSerializedData): Promise<KeyringSerializedData> {
  if (type !== KEYRING_TYPE.HdKeyring) return {type, data}
  assertSeed(data)
  // The other edition may list the accounts of a seed phrase only with their details.
  if (!data.accountDetails && data.accounts?.length) throw refusal('does not say how its addresses were derived')
  const seed = {...data, accounts: Object.keys(data.accountDetails ?? {})}

  // Without the passphrase nothing can be derived. Such an entry joins only the wallet with the same public key.
  const publicKey = seed.needPassphrase ? (seed.publicKey ?? '') : await checkedPublicKey(seed)
  const {accounts, accountDetails, needPassphrase} = await new HdKeyring({...seed, publicKey}).serialize()
  return {type, data: {...seed, accounts, accountDetails, needPassphrase, publicKey}}
}

function assertSeed(data: unknown): asserts data is SyncedSeed {
  if (!isRecord(data) || typeof data.mnemonic !== 'string' || !HdKeyring.validateMnemonic(data.mnemonic)) {
    throw refusal('has no valid seed phrase')
  }
  // No vault stores one. It would make the keyring derive other addresses than those that are checked here.
  if (data.passphrase) throw refusal('carries a passphrase')
  for (const [field, isValid] of Object.entries(OPTIONAL_FIELDS)) {
    if (data[field] !== undefined && !isValid(data[field])) throw refusal(`has a malformed "${field}"`)
  }
}

/** The public key of the phrase, once each listed address was derived from it. */
async function checkedPublicKey({mnemonic, accountDetails = {}}: SyncedSeed): Promise<string> {
  const wallet = new SeedWallet(await seedOfPhrase(mnemonic, ''))
  for (const [address, {hdPath, index}] of Object.entries(accountDetails)) {
    if (!isSameAddress(wallet.addressAt(hdPath, index), address)) {
      throw refusal(`lists ${address}, which does not come from its seed phrase`)
    }
  }
  return wallet.publicKey
}

function refusal(fault: string): Error {
  return new Error(`A synced wallet ${fault}`)
}
