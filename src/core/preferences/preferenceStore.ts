import type {KeyringAccount} from '@/core/accounts/Account'
import {extra, record, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum, ChainId, ChainServerId} from '@/core/foundation/chains/Chain'
import {storedAccount} from '@/core/foundation/storage/storedAccount'
import {DEFAULT_AUTO_LOCK_MINUTES} from '@/core/lock/autoLock/autoLockTimes'

export interface PinAddress {
  address: string
  brandName: string
}

export interface ManagedToken {
  chainId: ChainServerId
  tokenId: string
}

/** A token or DeFi position that counts in the balance, or does not. */
export interface BalanceEntry {
  chainid: ChainServerId
  id: string
  type: 'token' | 'defi'
}

export interface ManagedNft {
  chain: ChainServerId
  id: string
}

/** A token or collection that the person picked by hand. */
export interface PickedContract {
  address: string
  chain: ChainServerId
}

export interface GasSelection {
  lastTimeSelect: 'gasLevel' | 'gasPrice'
  gasLevel?: string
  /** Wei for a unit of gas. */
  gasPrice?: number
  /** When the price is no longer offered, in milliseconds since the epoch. */
  expireAt?: number
}

export interface AddressSortStore {
  search: string
  sortType: string
  lastScrollOffset?: number
  lastCurrent?: string
  /** Seconds since the epoch. */
  lastCurrentRecordTime?: number
}

/** Values by lower-case address. */
export type ByAddress<T> = Record<string, T>

/** How tokens, NFTs and DeFi positions are shown and counted. A list is missing until something is in it. */
export interface DisplayLists {
  pinedQueue?: ManagedToken[]
  foldTokens?: ManagedToken[]
  unfoldTokens?: ManagedToken[]
  includeDefiAndTokens?: BalanceEntry[]
  excludeDefiAndTokens?: BalanceEntry[]
}

export interface UserTokenSettings extends Required<DisplayLists> {
  foldNfts: ManagedNft[]
  unfoldNfts: ManagedNft[]
  foldDefis: string[]
  unFoldDefis: string[]
}

export interface PreferenceStore extends DisplayLists {
  /** The account the app acts for. */
  currentAccount?: KeyringAccount | null
  locale: string
  lastTimeSendToken: ByAddress<TokenItem>
  /** The most recently pinned first. */
  pinAddresses: PinAddress[]
  foldDefis: string[]
  unFoldDefis: string[]
  foldNfts: ManagedNft[]
  unFoldNfts: ManagedNft[]
  gasCache: Record<ChainId, GasSelection>
  currentVersion: string
  pinnedChain: ChainEnum[]
  tokenApprovalChain: ByAddress<ChainEnum>
  nftApprovalChain: ByAddress<ChainEnum>
  /** When the daily count of addresses was last sent, in milliseconds since the epoch. */
  sendLogTime: number
  sendEnableTime: number
  customizedToken: PickedContract[]
  blockedToken: PickedContract[]
  collectionStarred: PickedContract[]
  /** When each timed step last happened, in milliseconds since the epoch. */
  reportActionTsSet: Record<string, number>
  currentReportActionStats: string
  hiddenBalance: boolean
  isShowTestnet: boolean
  autoLockTime: number
  addressSortStore: AddressSortStore
  lastUsedAccount?: KeyringAccount | null
  /** The current account, put aside while the last used one stands in for it. */
  tempCurrentAccount?: KeyringAccount | null
  /** Settings of older versions, by address. A migration moves them into the lists above. */
  tokenManageSettingMap: Record<string, DisplayLists>
  safeSelfHostConfirm: Record<string, boolean>
  addressAvatarMap: ByAddress<string>
  hasOpenCopyTrading: boolean
  lastSelectedGasTopUpChain?: ByAddress<ChainEnum>
  /** Names this installation to the analytics. */
  extensionId?: string
}

export const PREFERENCE_TEMPLATE: PreferenceStore = {
  currentAccount: undefined,
  locale: 'en',
  lastTimeSendToken: {},
  pinAddresses: [],
  foldDefis: [],
  unFoldDefis: [],
  foldNfts: [],
  unFoldNfts: [],
  gasCache: {},
  currentVersion: '0',
  pinnedChain: [],
  tokenApprovalChain: {},
  nftApprovalChain: {},
  sendLogTime: 0,
  sendEnableTime: 0,
  customizedToken: [],
  blockedToken: [],
  collectionStarred: [],
  reportActionTsSet: {},
  currentReportActionStats: 'NONE',
  hiddenBalance: false,
  isShowTestnet: false,
  autoLockTime: DEFAULT_AUTO_LOCK_MINUTES,
  addressSortStore: {search: '', sortType: 'usd'},
  lastUsedAccount: undefined,
  tempCurrentAccount: undefined,
  tokenManageSettingMap: {},
  safeSelfHostConfirm: {},
  addressAvatarMap: {},
  hasOpenCopyTrading: false,
}

const listOfRecords = extra(usableEntries(record({})))

/** The lists are those that the template does not have. */
export const PREFERENCE_SHAPE = record<PreferenceStore>({
  currentAccount: storedAccount,
  lastUsedAccount: storedAccount,
  tempCurrentAccount: storedAccount,
  pinedQueue: listOfRecords,
  foldTokens: listOfRecords,
  unfoldTokens: listOfRecords,
  includeDefiAndTokens: listOfRecords,
  excludeDefiAndTokens: listOfRecords,
})
