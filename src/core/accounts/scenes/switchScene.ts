import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {isSameAccount} from '../accountUtils'
import {
  type AccountSwitcherScene,
  makeSceneAccount,
  normalizeSceneKeyringAccount,
  type SceneAccount,
  type SceneEntry,
  type SceneTable,
  supportsAllAccounts,
} from './sceneAccounts'

// Each gives the table itself when nothing changes.

export interface SwitchOptions {
  /** Keeps the scene on all accounts: the choice is the wallet's own, not a person's. */
  maybeReEntrant?: boolean
}

export function withCurrentAccount(
  table: SceneTable,
  scene: AccountSwitcherScene,
  account: SceneAccount | null | undefined,
  {maybeReEntrant = false}: SwitchOptions = {},
): SceneTable {
  const entry = table[scene]
  if (!account && !entry?.currentAccount) return table
  // Nobody chose it, and once the wallet has an account that can pay, that one is to be offered.
  if (maybeReEntrant && account?.type === KEYRING_CLASS.WATCH) return table
  const leavesAllAccounts = !maybeReEntrant && entry?.useAllAccounts
  return patched(table, scene, {
    ...(leavesAllAccounts && {useAllAccounts: false}),
    ...changeOf('currentAccount', entry, account),
  })
}

export function withSigningAccount(
  table: SceneTable,
  scene: AccountSwitcherScene,
  account: SceneAccount | null | undefined,
): SceneTable {
  return patched(table, scene, changeOf('signingAccount', table[scene], account))
}

export function withAllAccounts(table: SceneTable, scene: AccountSwitcherScene, isOn: boolean): SceneTable {
  return {...table, [scene]: {...table[scene], useAllAccounts: isOn && supportsAllAccounts(scene)}}
}

function changeOf(
  field: 'currentAccount' | 'signingAccount',
  entry: Partial<SceneEntry> | undefined,
  account: SceneAccount | null | undefined,
): Partial<SceneEntry> {
  const known = entry?.[field]
  if (!account) return known ? {[field]: null} : {}
  return isSameAccount(account, known) ? {} : {[field]: normalizeSceneKeyringAccount(account)}
}

function patched(table: SceneTable, scene: AccountSwitcherScene, patch: Partial<SceneEntry>): SceneTable {
  if (!Object.keys(patch).length) return table
  return {...table, [scene]: {...makeSceneAccount(), ...table[scene], ...patch}}
}
