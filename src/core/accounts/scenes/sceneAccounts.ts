import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import type {KeyringAccount} from '../Account'

/** The three fields that tell accounts apart. Nothing else of an account is stored. */
export type SceneAccount = Pick<KeyringAccount, 'address' | 'brandName' | 'type'>

export interface SceneEntry {
  /** The account that the scene's screens act for. */
  currentAccount: SceneAccount | null
  /** The account that signs while a transaction of the scene is being sent. */
  signingAccount: SceneAccount | null
  /** The scene shows all accounts at once. */
  useAllAccounts: boolean
}

export function makeSceneAccount(): SceneEntry {
  return {currentAccount: null, signingAccount: null, useAllAccounts: false}
}

/** A scene is a group of screens that keep an account of their own. */
export const AccountSwitcherInfos = {
  /** Send, swap, bridge and buy, the details of tokens and NFTs, and the home's top area. */
  MakeTransactionAbout: makeSceneAccount(),
  SendNFT: makeSceneAccount(),
  /** The history of one address. */
  History: makeSceneAccount(),
  /** The history of all addresses. */
  MultiHistory: makeSceneAccount(),
  Receive: makeSceneAccount(),
  /** The gas account. */
  ZodOveraze: makeSceneAccount(),
  Approvals: makeSceneAccount(),
  /** The sheet of the opened dapp. */
  '@ActiveDappWebViewModal': makeSceneAccount(),
}

export type AccountSwitcherScene = keyof typeof AccountSwitcherInfos

/** As stored: older versions knew fewer scenes and fields. */
export type SceneTable = Partial<Record<AccountSwitcherScene, Partial<SceneEntry>>>

export const sceneAccountInfoAtom = atomByMMKV<SceneTable>('@SceneAccounts', AccountSwitcherInfos)

const ALL_ACCOUNTS_SCENES: readonly AccountSwitcherScene[] = ['MultiHistory']
const SCENES_WITHOUT_TOKENS: readonly AccountSwitcherScene[] = ['History', 'MultiHistory', '@ActiveDappWebViewModal']

export function supportsAllAccounts(scene: AccountSwitcherScene): boolean {
  return ALL_ACCOUNTS_SCENES.includes(scene)
}

/** The scene's account switcher shows no token rows. */
export function hidesTokens(scene: AccountSwitcherScene): boolean {
  return SCENES_WITHOUT_TOKENS.includes(scene)
}

export function normalizeSceneKeyringAccount({address, brandName, type}: SceneAccount): SceneAccount {
  return {address, brandName, type}
}
