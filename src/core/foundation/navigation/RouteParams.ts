import type {Account, KeyringAccount} from '@/core/accounts/Account'
import type {ImportSuccessParams} from '@/core/accounts/ImportSuccessParams'
import type {ActionKinds} from '@/core/actions/ParsedActionData'
import type {TabType, TradingToken} from '@/core/copyTrading/TradingToken'
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {HistoryDisplayItem, HistoryToken} from '@/core/history/list/HistoryDisplayItem'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import type {TokenSelectorType} from '@/core/portfolio/selector/SelectorToken'
import type {SendScreenParams} from '@/core/recipients/SendScreenParams'
import type {AssetApprovalSpender} from '@/core/revoke/approvals/ApprovalItem'
import type {NFTItem} from '../api/records/nfts'
import type {TokenItem} from '../api/TokenItem'
import type {ChainEnum} from '../chains/Chain'
import type {TaggedToken} from '../tokens/convertTokens'

/**
 * What callers send to each route, in alphabetical order. A route without a line takes nothing. In a browser these
 * values reach the history: a secret travels as its handle in `secretHolder`.
 */
export interface RouteParams {
  AddressDetail: Pick<Account, 'address' | 'type' | 'brandName'>
  Approvals: {account: Account}
  BackupMnemonic: {secret: string}
  BackupPrivateKey: {secret: string}
  Bridge: BridgeParams
  BatchRevoke: {account: Account; dataSource: readonly AssetApprovalSpender[]}
  Buy: BuyParams
  CopyTradingTokenDetail: {tradingTokenItem: TradingToken; showTabType?: TabType}
  CreateChooseBackup: {delaySetPassword?: boolean}
  CreateNewAddress: {
    title?: string
    /** The wallet has a password. */
    noSetupPassword?: boolean
    /** Adds an address to the seed phrase with this public key. */
    useCurrentSeed?: boolean
    publicKey?: string
  }
  CustomTestnet: {source?: 'settings'}
  DappWebViewStubOnHome: {dappsWebViewFromRoute?: 'Dapps' | 'FavoriteDapps'}
  DeFiDetail: AssetOwner & {
    data: ProjectFields
    /** The rows of this token are highlighted. */
    relateTokenId?: string
  }
  GnosisTransactionQueue: {account: Account}
  History: HistoryParams
  HistoryDetail: {data: HistoryDisplayItem; title: string; isForMultipleAddress?: boolean}
  HistoryFilterScam: {addresses?: Account[]; isForMultipleAddress?: boolean}
  HistoryLocalDetail: {
    data: TransactionGroup
    type: HistoryItemCate
    title: string
    isForMultipleAddress?: boolean
    /** Takes the place of "Send Again" on the detail of a send. */
    onPressBottomBtn?: (send: ActionKinds['send']) => void
  }
  ImportMethods: {isNotNewUserProc?: boolean; isFromEmptyAddress?: boolean}
  ImportMoreAddress: {type: string; brand?: string; secret?: string; keyringId?: number}
  ImportSuccess: ImportSuccessParams
  ImportSuccess2024: ImportSuccessParams
  MultiAddressHistory: HistoryParams
  MultiBridge: BridgeParams
  MultiBuy: BuyParams
  MultiSend: SendScreenParams
  MultiSwap: SwapParams
  NftDetail: AssetOwner & {token: TaggedNft | NFTItem}
  Receive: {account: Account; chainEnum?: ChainEnum; tokenSymbol?: string}
  Scanner: {syncExtension?: boolean}
  SelectTypeAddress: {type: 'watch' | 'safe'}
  Send: SendScreenParams
  SendNFT: SendScreenParams
  SetPassword: {
    source?: 'settings'
    actionAfterSetup?: 'testkits:fromSettings' | 'backScreen'
    /** From the settings: what needed the password. */
    actionType?: 'setBiometrics' | 'setAutoLockTime'
    /** The screen that needed the password, and its stack. */
    replaceStack?: 'StackAddress'
    replaceScreen?: ScreenAfterPassword
  }
  SetPassword2024: {
    title?: string
    hideProgress?: boolean
    hideBackIcon?: boolean
    /** Follows once the password is set. The success screen is opened by the import that waited. */
    finishGoToScreen?: ScreenAfterPassword | 'ImportSuccess2024'
    /** The password is only noted: the backup step sets it. */
    delaySetPassword?: boolean
    /** Handle of the import that waits for the password. */
    waitingImport?: string
    /** That import restores a cloud backup, which has a password of its own. */
    restoresBackup?: boolean
  }
  SingleAddressHome: {account: Account}
  Swap: SwapParams
  SyncExtensionAccountSuccess: {newAccounts: KeyringAccount[]}
  TokenDetail: AssetOwner & {
    token: TaggedToken
    /** Shows the record that combines all addresses, if there is one. */
    needUseCacheToken?: boolean
    /** The token selector from which the screen was opened. */
    tokenSelectType?: TokenSelectorType
  }
}

interface BuyParams {
  /** The one on whose own page it was opened, or to whose purchase it leads back. */
  account?: Account
  /** Repeats an earlier purchase of `receiveToken`. */
  buyAgain?: boolean
  receiveToken?: TokenItem
}

export interface SwapParams {
  chainEnum?: ChainEnum
  /** The token to pay, or with "Buy" the one to receive. */
  tokenId?: string
  type?: 'Buy' | 'Sell'
  /** The other side is the chain's coin, and the swap counts as a copy trade. */
  isFromCopyTrading?: boolean
  /** The token was chosen from within the form, whose other side stays. */
  isFromSwap?: boolean
  /** Repeats an earlier swap of these two tokens. */
  swapAgain?: boolean
  swapTokenId?: [paid?: string, received?: string]
}

/** The token to bridge from. */
export interface BridgeParams {
  chainEnum?: ChainEnum
  tokenId?: string
}

interface HistoryParams {
  /** Shows only the transactions of `tokenItem`. */
  isInTokenDetail?: boolean
  tokenItem?: HistoryToken
}

/** A detail screen shows what one account holds of an asset, or else what all addresses hold. */
export interface AssetOwner {
  isSingleAddress?: boolean
  account?: Account
}

/** Screens that add an address, and so may have to wait for a password. They are opened without parameters then. */
export type ScreenAfterPassword =
  | 'AddMnemonic'
  | 'CreateChooseBackup'
  | 'CreateMnemonic'
  | 'CreateSelectMethod'
  | 'ImportHardwareAddress'
  | 'ImportMnemonic'
  | 'ImportMnemonic2024'
  | 'ImportPrivateKey'
  | 'ImportPrivateKey2024'
  | 'PreCreateMnemonic'
