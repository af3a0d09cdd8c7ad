import type {TokenItem} from '../TokenItem'
import type {NFTCollection, NFTItem} from './nfts'

/** Seconds since the epoch, at times as a decimal text. Nothing or zero means that it never expires. */
export type Expiry = number | string | null

/** A token that a trade promises: it delivers at least the minimum. */
export interface ReceiveTokenItem extends TokenItem {
  min_amount: number
  /** In the token's smallest unit. */
  min_raw_amount?: string
}

/** A token that a trade may take, up to the maximum. */
export interface MaxPayTokenItem extends TokenItem {
  max_amount: number
}

/** The token's amount is what the spender may take. */
export interface TokenAllowance {
  spender: string
  token: TokenItem
}

/** The sheet shows the amount in the token's smallest unit, in which the call names it. */
export interface ExactAllowance extends TokenAllowance {
  token: TokenItem & Required<Pick<TokenItem, 'raw_amount'>>
}

interface NFTAllowance {
  spender: string
  nft: NFTItem
}

interface CollectionAllowance {
  spender: string
  collection: NFTCollection
}

export interface TokenTrade {
  pay_token: TokenItem
  receive_token: ReceiveTokenItem
  receiver: string
}

/** What the offers to sell NFTs share. */
export interface NFTListing {
  receive_token: TokenItem
  receiver?: string | null
  /** Who may fill the order; empty for anybody. */
  takers?: string[]
  expire_at?: Expiry
}

export interface MultisigAction {
  multisig_id: string
}

export interface SafeModuleAction extends MultisigAction {
  desc: string
}

/** A signature that logs in to a protocol or derives a key for it. */
export interface ProtocolSignature {
  protocol?: {name: string; logo_url: string} | null
  desc: string
}

/** The payload of each type of action, in the server's field names. */
export interface ActionPayloads {
  send_token: {to: string; token: TokenItem}
  send_nft: {to: string; nft: NFTItem}
  transfer_ownership: {description: string; from_addr: string; to_addr: string}

  approve_token: ExactAllowance
  approve_nft: NFTAllowance
  approve_collection: CollectionAllowance
  permit1_approve_token: TokenAllowance
  /** Its `expire_at` ends the allowance; the one beside the payload ends the signature. */
  permit2_approve_token: TokenAllowance & {expire_at?: Expiry}
  permit2_approve_token_list: {spender: string; token_list: TokenItem[]; expire_at?: Expiry}

  revoke_token: TokenAllowance
  revoke_nft: NFTAllowance
  revoke_collection: CollectionAllowance
  permit1_revoke_token: TokenAllowance
  permit2_revoke_token: TokenAllowance
  permit2_batch_revoke_token: {revoke_list: TokenAllowance[]}

  swap_token: TokenTrade
  cross_token: TokenTrade
  cross_swap_token: TokenTrade
  wrap_token: TokenTrade
  unwrap_token: TokenTrade
  multi_swap_token: {pay_token_list: TokenItem[]; receive_token_list: ReceiveTokenItem[]; receiver?: string | null}
  swap_token_limit_pay: {pay_token: MaxPayTokenItem; receive_token: TokenItem; receiver?: string | null}

  swap_token_order: {pay_token: TokenItem; receive_token: TokenItem; receiver?: string | null; expire_at?: Expiry}
  swap_order: {
    pay_token_list: TokenItem[]
    pay_nft_list: NFTItem[]
    receive_token_list: TokenItem[]
    receive_nft_list: NFTItem[]
    receiver?: string | null
    takers: string[]
    expire_at?: Expiry
  }
  buy_nft_order: {pay_token: TokenItem; receive_nft: NFTItem; receiver?: string | null; expire_at?: Expiry}
  sell_nft_order: NFTListing & {pay_nft: NFTItem}
  sell_nft_list_order: NFTListing & {pay_nft_list: NFTItem[]}

  cancel_tx: object | null
  deploy_contract: object | null
  create_key: ProtocolSignature
  verify_address: ProtocolSignature

  push_multisig: MultisigAction
  sign_multisig: MultisigAction
  create_cobo_safe: SafeModuleAction
  submit_delegated_address_modification: SafeModuleAction
  submit_safe_role_modification: SafeModuleAction
  submit_token_approval_modification: SafeModuleAction
}

export type ActionType = keyof ActionPayloads

/** An action of one of the given types, with that type's payload. */
export type KnownAction<Type extends ActionType = ActionType> = {
  [Each in Type]: {
    type: Each
    data: ActionPayloads[Each]
    /** When a signature stops being valid. */
    expire_at?: Expiry
  }
}[Type]

/** An action without a type of its own, which the server describes in words. */
export interface DescribedAction {
  type: null
  data?: null
  title: string
  desc: string
  from?: string
  /** Who gets what the action pays out. */
  receiver?: string | null
}

/** A call that the server cannot explain. Types that only newer servers know are treated like it. */
export interface UnexplainedAction {
  type: 'contract_call'
  data?: null
}

export type SingleAction = KnownAction | DescribedAction | UnexplainedAction

/** What a transaction or message does, in the server's words. */
export type RemoteAction = SingleAction | {type: 'multi_actions'; data: SingleAction[]}

export interface ContractCall {
  contract: {id: string}
  /** The name of the function; empty when the call cannot be decoded. */
  func?: string
}
