/*
 * Decides whether a parsed action has the parts needed to show it. A table lists, for each kind,
 * the values that must be present, and `isWhole` runs the entry of the action's kind. It also
 * checks the lists of the simulated balance change, if there is one. Presence is all that is
 * tested, not whether a value makes sense.
 */
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import {byKind, type KindTable} from '../byKind'
import type {ParsedActionData} from '../ParsedActionData'

const tokenAllowance = ({spender, token}: {spender: string; token: object}) => [spender, token]
const nftAllowance = ({spender, nft}: {spender: string; nft: object}) => [spender, nft]
const collectionAllowance = ({spender, collection}: {spender: string; collection: object}) => [spender, collection]
const multisig = ({multisig_id}: {multisig_id: string}) => [multisig_id]

/** For a kind that has no such parts, or whose parser fails without them. */
const noEssentials = () => []

/** The parties and assets that the parser copies unread. */
const ESSENTIALS: KindTable<undefined, unknown[]> = {
  // A gap shows up as a falsy item: a send without its token gives `[to, undefined]` and is
  // refused.
  send: ({to, token}) => [to, token],
  sendNFT: ({to, nft}) => [to, nft],
  transferOwner: ({to}) => [to],

  approveToken: tokenAllowance,
  approveNFT: nftAllowance,
  approveNFTCollection: collectionAllowance,
  permit: tokenAllowance,
  permit2: tokenAllowance,
  batchPermit2: ({spender, token_list}) => [spender, token_list],

  revokeToken: tokenAllowance,
  revokeNFT: nftAllowance,
  revokeNFTCollection: collectionAllowance,
  revokePermit: tokenAllowance,
  revokePermit2: tokenAllowance,
  // Two revokes give four values to check, so one incomplete entry refuses the whole batch.
  permit2BatchRevokeToken: ({revoke_list}) => revoke_list.flatMap(tokenAllowance),

  // `parseSwap` builds `receiveToken` and `minReceive` itself, so only the copied `payToken` can
  // be missing.
  swap: ({payToken}) => [payToken],
  crossToken: noEssentials,
  crossSwapToken: noEssentials,
  wrapToken: noEssentials,
  unWrapToken: noEssentials,
  // An empty list is truthy and passes; a missing one does not.
  multiSwap: ({payTokenList, receiveTokenList}) => [payTokenList, receiveTokenList],
  swapLimitPay: ({payToken, receiveToken}) => [payToken, receiveToken],

  swapTokenOrder: noEssentials,
  assetOrder: order => [order.payTokenList, order.payNFTList, order.receiveTokenList, order.receiveNFTList],
  buyNFT: ({pay_token, receive_nft}) => [pay_token, receive_nft],
  sellNFT: ({pay_nft, receive_token}) => [pay_nft, receive_token],
  batchSellNFT: ({pay_nft_list, receive_token}) => [pay_nft_list, receive_token],

  cancelTx: noEssentials,
  deployContract: noEssentials,
  createKey: noEssentials,
  verifyAddress: noEssentials,

  pushMultiSig: multisig,
  signMultiSig: multisig,
  coboSafeCreate: multisig,
  coboSafeModificationDelegatedAddress: multisig,
  coboSafeModificationRole: multisig,
  coboSafeModificationTokenApproval: multisig,

  // Tests the type and not the value, so an empty title is still accepted.
  common: ({title}) => [typeof title === 'string'],
  contractCall: noEssentials,
}

/** The screen reads these parts of the server's reply while it draws, where a missing one would stop the whole app. */
export function isWhole(actionData: ParsedActionData, change: BalanceChange | undefined): boolean {
  const lists = change
    ? [change.send_token_list, change.receive_token_list, change.send_nft_list, change.receive_nft_list]
    : []
  // Catches a kind whose payload is missing, such as `send: undefined`. It must be settled before
  // the table is used, because most entries take their payload apart and would throw. Header
  // fields like `actionType` are not in the table and may be null.
  const lacksPayload = Object.entries(actionData).some(([kind, fields]) => kind in ESSENTIALS && !fields)
  return !lacksPayload && lists.every(Array.isArray) && (byKind(ESSENTIALS, actionData, undefined) ?? []).every(Boolean)
}
