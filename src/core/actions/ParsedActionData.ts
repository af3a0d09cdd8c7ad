/**
 * The wallet's own record of what a signature does. It is stored with every sent transaction: later versions must
 * read these names. Fields in snake case are the server's, passed on unchanged.
 */

import type {
  ActionPayloads,
  DescribedAction,
  ExactAllowance,
  Expiry,
  MaxPayTokenItem,
  ReceiveTokenItem,
  TokenAllowance,
} from '@/core/foundation/api/records/actions'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

/** What is received against what is paid. */
export interface ValueChange {
  /** US dollars as a decimal text; negative for a loss. */
  usdValueDiff: string
  /** A fraction of what is paid: -0.05 is a loss of 5 %. */
  usdValuePercentage: number
}

interface Trade {
  payToken: TokenItem
  receiveToken: ReceiveTokenItem
  receiver: string
}

/** The amount of `receiveToken` is what the simulation credited to the sender. */
export interface SwapAction extends Trade, ValueChange {
  minReceive: ReceiveTokenItem
  /** A fraction of the simulated amount. Null without one. */
  slippageTolerance: number | null
  balanceChange: {success: boolean; support: boolean}
}

export interface CrossChainAction extends Trade, ValueChange {}

export interface WrapAction extends Trade {
  slippageTolerance: number
}

export interface TokenOrderAction extends ValueChange {
  payToken: TokenItem
  receiveToken: TokenItem
  receiver?: string | null
  expireAt?: Expiry
}

export interface AssetOrderAction {
  payTokenList: TokenItem[]
  payNFTList: NFTItem[]
  receiveTokenList: TokenItem[]
  receiveNFTList: NFTItem[]
  receiver?: string | null
  takers: string[]
  expireAt?: Expiry
}

type NoFields = Record<string, never>

/** The fields of each kind of action. */
export interface ActionKinds {
  send: ActionPayloads['send_token']
  sendNFT: ActionPayloads['send_nft']
  transferOwner: {description: string; from: string; to: string}

  approveToken: ExactAllowance
  approveNFT: ActionPayloads['approve_nft']
  approveNFTCollection: ActionPayloads['approve_collection']
  permit: TokenAllowance & {expire_at?: Expiry}
  permit2: ActionPayloads['permit2_approve_token'] & {sig_expire_at?: Expiry}
  batchPermit2: ActionPayloads['permit2_approve_token_list'] & {sig_expire_at?: Expiry}

  revokeToken: TokenAllowance & {gasUsed?: number}
  revokeNFT: ActionPayloads['revoke_nft']
  revokeNFTCollection: ActionPayloads['revoke_collection']
  revokePermit: TokenAllowance
  revokePermit2: TokenAllowance
  permit2BatchRevokeToken: ActionPayloads['permit2_batch_revoke_token']

  swap: SwapAction
  crossToken: CrossChainAction
  crossSwapToken: CrossChainAction
  wrapToken: WrapAction
  unWrapToken: WrapAction
  multiSwap: {payTokenList: TokenItem[]; receiveTokenList: ReceiveTokenItem[]; receiver?: string | null}
  swapLimitPay: {payToken: MaxPayTokenItem; receiveToken: TokenItem; receiver?: string | null}

  swapTokenOrder: TokenOrderAction
  assetOrder: AssetOrderAction
  buyNFT: ActionPayloads['buy_nft_order']
  sellNFT: ActionPayloads['sell_nft_order']
  batchSellNFT: ActionPayloads['sell_nft_list_order']

  cancelTx: {nonce?: string}
  deployContract: NoFields
  createKey: ActionPayloads['create_key']
  verifyAddress: ActionPayloads['verify_address']

  pushMultiSig: ActionPayloads['push_multisig']
  signMultiSig: ActionPayloads['sign_multisig']
  coboSafeCreate: ActionPayloads['create_cobo_safe']
  coboSafeModificationDelegatedAddress: ActionPayloads['submit_delegated_address_modification']
  coboSafeModificationRole: ActionPayloads['submit_safe_role_modification']
  coboSafeModificationTokenApproval: ActionPayloads['submit_token_approval_modification']

  common: DescribedAction
  /** Whatever the server could not explain. */
  contractCall: NoFields
}

export type ActionKind = keyof ActionKinds

/** Typed data has all of these, a text only the sender, a transaction none. */
export interface ActionHeader {
  sender?: string
  /** The server's type, null without one, or "contractCall" for a type that this version does not know. */
  actionType?: string | null
  brand?: unknown
  contractId?: string
  chainId?: number | string
}

/** Holds at most one kind. */
export interface ParsedActionData extends Partial<ActionKinds>, ActionHeader {}
