import type {ApprovalModalName} from '@/core/foundation/sheets/approvalSheet'
import {KEYRING_TYPE, type KeyringType} from './keyringTypes'

/** Of the statistics. */
export type KeyringCategory = 'Mnemonic' | 'PrivateKey' | 'WatchMode' | 'Contract' | 'Hardware' | 'WalletConnect'

/** What the wallet holds to sign with, and a person must have a copy of. */
export type Secret = 'seedPhrase' | 'privateKey'

type AccountKind = {
  category: KeyringCategory
  /** What people read: a brand, or the key of a text. Without one, an account goes by its brand. */
  name?: string
  /** The shortest way to sign what the app's own forms send: without a sheet, in the compact one, or in an approval. */
  signs: 'directly' | 'inMiniSheet' | 'inApproval'
} & (
  | {
      keys: Secret | 'device'
      /** The screen that waits for its signature. */
      waitsOn: ApprovalModalName
    }
  /** It cannot sign here. The keys of a watched address are with somebody else, and a Safe's are its owners'. */
  | {keys: 'owners' | 'elsewhere'; waitsOn?: undefined}
)

/** What is true of every account of a kind. Of several that share an address, the first can sign most easily. */
const ACCOUNT_KINDS: Readonly<Record<string, AccountKind>> = {
  [KEYRING_TYPE.HdKeyring]: {
    category: 'Mnemonic',
    name: 'page.manageAddress.seed-phrase',
    keys: 'seedPhrase',
    signs: 'directly',
    waitsOn: 'PrivatekeyWaiting',
  },
  [KEYRING_TYPE.SimpleKeyring]: {
    category: 'PrivateKey',
    name: 'page.manageAddress.private-key',
    keys: 'privateKey',
    signs: 'directly',
    waitsOn: 'PrivatekeyWaiting',
  },
  [KEYRING_TYPE.LedgerKeyring]: {
    category: 'Hardware',
    name: 'Ledger',
    keys: 'device',
    signs: 'inMiniSheet',
    waitsOn: 'LedgerHardwareWaiting',
  },
  [KEYRING_TYPE.OneKeyKeyring]: {
    category: 'Hardware',
    name: 'OneKey',
    keys: 'device',
    signs: 'inMiniSheet',
    waitsOn: 'OneKeyHardwareWaiting',
  },
  [KEYRING_TYPE.KeystoneKeyring]: {
    category: 'Hardware',
    name: 'Keystone',
    keys: 'device',
    signs: 'inApproval',
    waitsOn: 'KeystoneHardwareWaiting',
  },
  [KEYRING_TYPE.GnosisKeyring]: {category: 'Contract', name: 'Safe', keys: 'owners', signs: 'inApproval'},
  [KEYRING_TYPE.WalletConnectKeyring]: {category: 'WalletConnect', keys: 'elsewhere', signs: 'inApproval'},
  [KEYRING_TYPE.WatchAddressKeyring]: {
    category: 'WatchMode',
    name: 'constant.KEYRING_TYPE_TEXT.WatchAddressKeyring',
    keys: 'elsewhere',
    signs: 'inApproval',
  },
} satisfies Record<KeyringType, AccountKind>

const TYPES = Object.keys(ACCOUNT_KINDS)

/** Nothing for a type that this release does not know: a vault may come from a later one. */
export function accountKind(type = ''): AccountKind | undefined {
  return TYPES.includes(type) ? ACCOUNT_KINDS[type] : undefined
}

/** Nothing for an account whose keys are not in this wallet. */
export function secretOf(type: string): Secret | undefined {
  const keys = accountKind(type)?.keys
  return keys === 'seedPhrase' || keys === 'privateKey' ? keys : undefined
}

/** The lower, the more easily its accounts sign. */
export function signingRank(type = ''): number {
  return TYPES.includes(type) ? TYPES.indexOf(type) : TYPES.length
}

export function getKRCategoryByType(type: string): KeyringCategory | null {
  return accountKind(type)?.category ?? null
}

/** False for an account that is only looked at. A Safe signs through its owners. */
export function canSign({type}: {type: string}): boolean {
  const keys = accountKind(type)?.keys
  return keys !== undefined && keys !== 'elsewhere'
}

/** The keys are in this wallet or in a device of the person. */
export function isCoreAccount({type}: {type: string}): boolean {
  return secretOf(type) !== undefined || accountKind(type)?.keys === 'device'
}
