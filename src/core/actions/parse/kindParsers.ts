/*
 * Sorts the server's action types into the wallet's kinds. `parseKind` is the way in: it handles
 * an action whose type is null by itself, and otherwise finds the type in a table and runs its
 * parser, provided that the request's signature may carry that type. A miss gives undefined, and
 * `parseAction` decides what to make of it. Parsers that merely move fields do not check them;
 * trades go through the functions that also work out their values.
 */
import type {ActionType, KnownAction, RemoteAction} from '@/core/foundation/api/records/actions'
import type {ParsedActionData} from '../ParsedActionData'
import type {ActionParseInput, SignatureType} from './ActionParseInput'
import {parseCrossSwap, parseCrossToken, parseSwap, parseTokenOrder, parseWrap} from './trades'

/**
 * Ties a parser to the payload of its own type, so the table cannot pair a type with the parser of
 * a different payload.
 */
interface KindParser<Type extends ActionType> {
  /** The signatures that can mean this. In any other the type counts as unknown. */
  signatures: readonly SignatureType[]
  parse(action: KnownAction<Type>, input: ActionParseInput): ParsedActionData
}

/**
 * Takes the signatures first and the parser second. `Type` is left open until the second call, so
 * one helper such as `anywhere` can serve many entries of the table.
 */
const signedAs =
  (...signatures: SignatureType[]) =>
  <Type extends ActionType>(parse: KindParser<Type>['parse']): KindParser<Type> => ({signatures, parse})

const anywhere = signedAs('transaction', 'typed_data', 'text')
const notInText = signedAs('transaction', 'typed_data')
const inMessages = signedAs('typed_data', 'text')
const inTypedData = signedAs('typed_data')

/**
 * The mapped type demands an entry for each `ActionType`, so a new type does not compile without a
 * parser. The action's own `expire_at` is the end of the signature. The permit2 kinds keep it as
 * `sig_expire_at`, because their data may hold the end of the allowance under `expire_at`;
 * `permit` stores it as `expire_at`, replacing one in the data. A cancellation takes its nonce
 * from the request, and only for a transaction.
 */
const PARSERS: {[Type in ActionType]: KindParser<Type>} = {
  send_token: anywhere(({data}) => ({send: data})),
  send_nft: anywhere(({data}) => ({sendNFT: data})),
  transfer_ownership: notInText(({data}) => ({
    transferOwner: {description: data.description, from: data.from_addr, to: data.to_addr},
  })),

  approve_token: anywhere(({data: {spender, token}}) => ({approveToken: {spender, token}})),
  approve_nft: anywhere(({data}) => ({approveNFT: data})),
  approve_collection: anywhere(({data}) => ({approveNFTCollection: data})),
  permit1_approve_token: inTypedData(({data, expire_at}) => ({permit: {...data, expire_at}})),
  permit2_approve_token: inTypedData(({data, expire_at}) => ({permit2: {...data, sig_expire_at: expire_at}})),
  permit2_approve_token_list: inTypedData(({data, expire_at}) => ({batchPermit2: {...data, sig_expire_at: expire_at}})),

  revoke_token: anywhere(({data: {spender, token}}, {gasUsed}) => ({revokeToken: {spender, token, gasUsed}})),
  revoke_nft: anywhere(({data}) => ({revokeNFT: data})),
  revoke_collection: anywhere(({data}) => ({revokeNFTCollection: data})),
  permit1_revoke_token: inTypedData(({data}) => ({revokePermit: data})),
  permit2_revoke_token: anywhere(({data: {spender, token}}) => ({revokePermit2: {spender, token}})),
  permit2_batch_revoke_token: anywhere(({data}) => ({permit2BatchRevokeToken: data})),

  swap_token: anywhere(({data}, input) => ({swap: parseSwap(data, input)})),
  cross_token: anywhere(({data}) => ({crossToken: parseCrossToken(data)})),
  cross_swap_token: anywhere(({data}) => ({crossSwapToken: parseCrossSwap(data)})),
  wrap_token: anywhere(({data}) => ({wrapToken: parseWrap(data)})),
  unwrap_token: anywhere(({data}) => ({unWrapToken: parseWrap(data)})),
  multi_swap_token: notInText(({data}) => ({
    multiSwap: {payTokenList: data.pay_token_list, receiveTokenList: data.receive_token_list, receiver: data.receiver},
  })),
  swap_token_limit_pay: notInText(({data}) => ({
    swapLimitPay: {payToken: data.pay_token, receiveToken: data.receive_token, receiver: data.receiver},
  })),

  swap_token_order: inTypedData(({data}) => ({swapTokenOrder: parseTokenOrder(data)})),
  swap_order: anywhere(({data}) => ({
    assetOrder: {
      payTokenList: data.pay_token_list,
      payNFTList: data.pay_nft_list,
      receiveTokenList: data.receive_token_list,
      receiveNFTList: data.receive_nft_list,
      receiver: data.receiver,
      takers: data.takers,
      expireAt: data.expire_at,
    },
  })),
  buy_nft_order: inTypedData(({data}) => ({buyNFT: data})),
  sell_nft_order: inTypedData(({data}) => ({sellNFT: data})),
  sell_nft_list_order: inTypedData(({data}) => ({batchSellNFT: data})),

  cancel_tx: anywhere((_, {type, tx}) => ({cancelTx: type === 'transaction' ? {nonce: tx?.nonce} : {}})),
  deploy_contract: anywhere(() => ({deployContract: {}})),
  create_key: inMessages(({data}) => ({createKey: data})),
  verify_address: inMessages(({data}) => ({verifyAddress: data})),

  push_multisig: anywhere(({data}) => ({pushMultiSig: data})),
  sign_multisig: inTypedData(({data}) => ({signMultiSig: data})),
  create_cobo_safe: inTypedData(({data}) => ({coboSafeCreate: data})),
  submit_delegated_address_modification: inTypedData(({data}) => ({coboSafeModificationDelegatedAddress: data})),
  submit_safe_role_modification: inTypedData(({data}) => ({coboSafeModificationRole: data})),
  submit_token_approval_modification: inTypedData(({data}) => ({coboSafeModificationTokenApproval: data})),
}

/** The action under the key of its kind; nothing when the server's description fits no kind. */
export function parseKind(input: ActionParseInput): ParsedActionData | undefined {
  const {data: action, type, sender} = input
  // The spread comes after `from`, so a `from` in the action wins over the sender. A text gets
  // none added.
  if (action?.type === null) return {common: type === 'text' ? {...action} : {from: sender, ...action}}
  return action && isKnown(action) ? parseKnown(action, input) : undefined
}

function isKnown(action: RemoteAction): action is KnownAction {
  // The type comes from outside, and `in` would also accept inherited names: `constructor` would
  // pass as a known type and yield something that is no parser.
  return action.type !== null && Object.hasOwn(PARSERS, action.type)
}

/**
 * The type parameter links the action to the table entry under the same type, which lets `parse`
 * accept it without a cast.
 */
function parseKnown<Type extends ActionType>(action: KnownAction<Type>, input: ActionParseInput) {
  const {signatures, parse} = PARSERS[action.type]
  // A known type in the wrong signature is treated like an unknown one: `permit1_approve_token` in
  // a transaction gives undefined and ends as a `contractCall`.
  return signatures.includes(input.type) ? parse(action, input) : undefined
}
