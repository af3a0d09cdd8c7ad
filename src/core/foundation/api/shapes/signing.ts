/** What the remote API says about a request to sign. */

import {isRecord} from '../../isRecord'
import type {ActionType, ReceiveTokenItem, RemoteAction} from '../records/actions'
import type {AddrDescription} from '../records/addresses'
import type {BalanceChange, GasLevel, ParsedTx, ParsedTypedData, PreExecResult} from '../records/transactions'
import {
  collection,
  decimals,
  exactToken,
  holding,
  holdingWith,
  inSmallestUnit,
  MENTIONED,
  mentionedToken,
  named,
  nft,
  tokenWith,
  zeroIfUnknown,
} from './assets'
import {
  choices,
  dictionary,
  extra,
  figure,
  flag,
  label,
  list,
  optional,
  optionalQuantity,
  orElse,
  quantity,
  record,
  type Shape,
  text,
} from './Shape'

/** An error that cannot be read is still an error: the screen shows a failed simulation by it. */
const reason = orElse(optional(record({code: extra(figure), msg: label})), value =>
  value ? {msg: label(value)} : undefined,
)
const outcome = record({success: flag, error: reason})

const marks = record({collection: optional(record({is_verified: optional(flag), is_suspicious: optional(flag)}))})
/** A fake is told by the marks of its collection, so they are not left out when they cannot be read. */
const judgedNft: Shape = value => nft(marks(value))

const balanceChange = record<BalanceChange>({
  success: flag,
  error: reason,
  usd_value_change: figure,
  send_token_list: list(holding),
  receive_token_list: list(holding),
  send_nft_list: list(judgedNft),
  receive_nft_list: list(judgedNft),
})

export const preExecResult = record<PreExecResult>({
  pre_exec_version: optional(text),
  pre_exec: outcome,
  balance_change: balanceChange,
  native_token: exactToken,
  gas: record({gas_used: optional(figure), gas_limit: optional(figure), gas_ratio: optional(figure), error: reason}),
  abi_str: extra(text),
})

export const gasLevels = choices(
  record<GasLevel>({
    level: text,
    price: figure,
    front_tx_count: extra(figure),
    estimated_seconds: extra(figure),
    base_fee: optional(figure),
    priority_price: optional(figure),
  }),
)

const party = optional(text)
/** Without a minimum nothing is promised, which the rules judge as the worst case. */
const MINIMUM = {min_amount: zeroIfUnknown, min_raw_amount: optionalQuantity}
/** The exact minimum may be left out as well: were it 0 then, an honest trade would look like a loss. */
function promisedWith(fields: Record<string, Shape>): Shape<ReceiveTokenItem> {
  const token = tokenWith<ReceiveTokenItem>({...MINIMUM, ...fields})
  return value => {
    const received = token(value)
    received.min_raw_amount ||= inSmallestUnit(received.min_amount, received)
    return received
  }
}
const promised = promisedWith({})
/** Its worth is worked out from the smallest unit. With guessed decimals, a loss would look like a gain. */
const valued = holdingWith({decimals})
/** The person may edit its amount, which is then worked out with the decimals. */
const allowance = record({spender: text, token: tokenWith({amount: figure, decimals})})
/** An amount that is missing would read as 0 in the sheet. */
const exactAllowance = record({
  spender: text,
  token: tokenWith({amount: figure, decimals, raw_amount: quantity}),
})
const revoked = record({spender: text, token: mentionedToken})
const nftAllowance = record({spender: text, nft: judgedNft})
const collectionAllowance = record({spender: text, collection})
const trade = record({pay_token: holding, receive_token: promised, receiver: party})
const ORDER = {receiver: party, takers: optional(list(text)), expire_at: optionalQuantity}
const multisig = record({multisig_id: text, desc: extra(text)})
const protocolSignature = record({protocol: extra(named), desc: label})

const PAYLOADS: Record<ActionType, Shape> = {
  send_token: record({to: text, token: holding}),
  send_nft: record({to: text, nft: judgedNft}),
  transfer_ownership: record({description: label, from_addr: party, to_addr: text}),
  approve_token: exactAllowance,
  approve_nft: nftAllowance,
  approve_collection: collectionAllowance,
  permit1_approve_token: allowance,
  permit2_approve_token: allowance,
  permit2_approve_token_list: record({spender: text, token_list: list(holding)}),
  revoke_token: revoked,
  revoke_nft: nftAllowance,
  revoke_collection: collectionAllowance,
  permit1_revoke_token: revoked,
  permit2_revoke_token: revoked,
  permit2_batch_revoke_token: record({revoke_list: list(revoked)}),
  swap_token: trade,
  cross_token: trade,
  cross_swap_token: record({
    pay_token: valued,
    receive_token: promisedWith({decimals}),
    receiver: party,
  }),
  wrap_token: trade,
  unwrap_token: trade,
  multi_swap_token: record({pay_token_list: list(holding), receive_token_list: list(promised), receiver: party}),
  swap_token_limit_pay: record({
    pay_token: tokenWith({...MENTIONED, max_amount: figure}),
    receive_token: holding,
    receiver: party,
  }),
  swap_token_order: record({...ORDER, pay_token: valued, receive_token: valued}),
  swap_order: record({
    ...ORDER,
    pay_token_list: list(holding),
    pay_nft_list: list(judgedNft),
    receive_token_list: list(holding),
    receive_nft_list: list(judgedNft),
  }),
  buy_nft_order: record({...ORDER, pay_token: holding, receive_nft: judgedNft}),
  sell_nft_order: record({...ORDER, receive_token: holding, pay_nft: judgedNft}),
  sell_nft_list_order: record({...ORDER, receive_token: holding, pay_nft_list: list(judgedNft)}),
  cancel_tx: extra(record({})),
  deploy_contract: extra(record({})),
  create_key: protocolSignature,
  verify_address: protocolSignature,
  push_multisig: multisig,
  sign_multisig: multisig,
  create_cobo_safe: multisig,
  submit_delegated_address_modification: multisig,
  submit_safe_role_modification: multisig,
  submit_token_approval_modification: multisig,
}

const ACTIONS = new Map<unknown, Shape>([
  ...Object.entries(PAYLOADS).map(([type, data]): [string, Shape] => [type, record({data})]),
  ['multi_actions', record({data: list(action)})],
  [null, record({title: text, desc: label, receiver: party})],
])

/** Types that only newer servers know pass: they are shown as calls without an explanation. */
const unknownAction = record({type: text})

function action(value: unknown): unknown {
  return (ACTIONS.get(isRecord(value) ? value.type : undefined) ?? unknownAction)(value)
}

const contractCall = optional(record({contract: record({id: text}), func: extra(text)}))

export const parsedMessage = record<{action: RemoteAction | null}>({action: optional(action)})

export const parsedTx = record<ParsedTx>({action: optional(action), contract_call: contractCall})

export const parsedTypedData = record<ParsedTypedData>({
  action: optional(action),
  pre_exec: optional(outcome),
  pre_exec_result: optional(record({balance_change: balanceChange, gas: record({gas_used: optional(figure)})})),
  contract_call_data: contractCall,
})

export const addrDescription = record<AddrDescription>({
  name: extra(text),
  usd_value: figure,
  born_at: optional(figure),
  // An address that belongs to no exchange may have an empty record.
  cex: optional(record({id: optional(text), name: extra(text), logo_url: extra(text), is_deposit: optional(flag)})),
  contract: optional(dictionary(record({multisig: optional(named), create_at: extra(figure)}))),
  protocol: extra(dictionary(named)),
  is_danger: optional(flag),
  is_spam: optional(flag),
  is_scam: optional(flag),
})
