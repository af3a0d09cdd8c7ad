/** One harmless action of every kind, for tests and the gallery. */

import type {
  ActionPayloads,
  ActionType,
  DescribedAction,
  KnownAction,
  UnexplainedAction,
} from '@/core/foundation/api/records/actions'
import type {ActionRequireData} from '../ActionRequireData'
import type {ActionKind} from '../ParsedActionData'
import type {ActionSample} from './explainSample'
import {atLeast, SAMPLE_COLLECTION, sampleNFT, sampleToken} from './sampleAssets'
import {
  EXCHANGE_CONTRACT,
  FRIEND,
  inDays,
  KNOWN_CONTRACT,
  KNOWN_RECEIVER,
  KNOWN_SPENDER,
  MULTISIG,
  MULTISIG_CONTRACTS,
  PENDING_GROUP,
  PROTOCOL,
  SENDER,
} from './sampleParties'

/**
 * The type parameter ties the payload to the action type, so a payload of another type does not
 * compile. The const assertion keeps 'transaction' as a literal, which ActionSample requires.
 */
function tx<Type extends ActionType>(type: Type, data: ActionPayloads[Type], requireData: ActionRequireData = {}) {
  const action: KnownAction<Type> = {type, data}
  return {type: 'transaction', action, requireData} as const
}

/**
 * Unlike a transaction, the action itself expires, here in half a day. This is separate from an
 * expire_at inside the payload, which belongs to the permit or order.
 */
function typed<Type extends ActionType>(type: Type, data: ActionPayloads[Type], requireData: ActionRequireData = {}) {
  const action: KnownAction<Type> = {type, data, expire_at: inDays(0.5)}
  return {type: 'typed_data', action, requireData} as const
}

/**
 * The same address as the to of the sample transaction, so a mark on this contract matches
 * approvals and calls alike.
 */
const spender = EXCHANGE_CONTRACT
/**
 * Proceeds go back to the sender, which keeps the samples harmless. Cases about a foreign receiver
 * override this field.
 */
const receiver = SENDER
/**
 * Counted from the time this module loads, and shared by the samples of permits and orders.
 */
const expire_at = inDays(30.5)

/**
 * The token here is the amount that may be spent, 500 USDC. The facts have a token as well, but
 * there it is what the lookup of holdings returned.
 */
const allowance = {spender, token: sampleToken('USDC', 500)}
/**
 * A revocation has the shape of an allowance with an amount of zero, so both can go through the
 * same lookup function.
 */
const noAllowance = {spender, token: sampleToken('USDC', 0)}
/**
 * Has the shape that tokenAllowance returns: the facts about the spender with the first holding
 * under token. The holding of 1200 USDC exceeds the 500 allowed.
 */
const holder = {...KNOWN_SPENDER, token: sampleToken('USDC', 1200)}
/**
 * Has the shape that trade returns, the facts about the contract plus the sender.
 */
const ownTrade = {...KNOWN_CONTRACT, sender: SENDER}
/**
 * The amount is a decimal string in the smallest unit, as nativePayment makes it. With 18
 * decimals, 50000000000000000 is 0.05 ETH, which agrees with the text of the staking sample.
 */
const paidCall = {...ownTrade, payNativeTokenAmount: '50000000000000000', nativeTokenSymbol: 'ETH'}
/**
 * Shared by the single and the batch sale, which add their own NFTs. With takers empty, no
 * particular buyer is named, and cases fill it to trip a rule.
 */
const listing = {receive_token: sampleToken('WETH', 0.9), receiver, takers: [], expire_at}
/**
 * Only the id is in the payload. The contracts belong to the facts, where the lookup would put
 * them.
 */
const multisig = {multisig_id: MULTISIG}

/**
 * The type is null and the title tells what happens. There is no data field, so judgeSample writes
 * payload changes straight onto a copy of this object.
 */
const described: DescribedAction = {type: null, title: 'Stake', desc: 'Stake 0.05 ETH for rewards', receiver}
/**
 * Used for a transaction and for typed data, which differ only in the type and the facts around
 * it.
 */
const unexplained: UnexplainedAction = {type: 'contract_call'}

/**
 * The satisfies clause demands a sample for every kind, yet keeps the exact keys from which
 * SampleKind is derived. Facts must have the shape that the fetcher of the kind returns. The batch
 * revocation lists three tokens but only two spenders, so its facts have two entries keyed by
 * address. The swap promises 1984 USDC and its simulation receives 1994, so the minimum is met
 * with 10 to spare. The new owner in transferOwner is whitelisted, because the plain
 * KNOWN_RECEIVER trips rule 1151.
 */
export const SAMPLE_ACTIONS = {
  send: tx('send_token', {to: FRIEND, token: sampleToken('USDC', 250)}, KNOWN_RECEIVER),
  sendNFT: tx('send_nft', {to: FRIEND, nft: sampleNFT(7)}, KNOWN_RECEIVER),
  transferOwner: tx(
    'transfer_ownership',
    {description: 'Transfer the ownership of a vault', from_addr: SENDER, to_addr: FRIEND},
    {receiver: {...KNOWN_RECEIVER, onTransferWhitelist: true}},
  ),

  approveToken: tx('approve_token', allowance, holder),
  approveNFT: tx('approve_nft', {spender, nft: sampleNFT(7)}, KNOWN_SPENDER),
  approveNFTCollection: tx('approve_collection', {spender, collection: SAMPLE_COLLECTION}, KNOWN_SPENDER),
  permit: typed('permit1_approve_token', allowance, holder),
  permit2: typed('permit2_approve_token', {...allowance, expire_at}, holder),
  batchPermit2: typed(
    'permit2_approve_token_list',
    {spender, token_list: [sampleToken('USDC', 500), sampleToken('DAI', 300)], expire_at},
    {...KNOWN_SPENDER, tokens: [sampleToken('USDC', 1200), sampleToken('DAI', 80)]},
  ),

  revokeToken: tx('revoke_token', noAllowance, holder),
  revokeNFT: tx('revoke_nft', {spender, nft: sampleNFT(7)}, KNOWN_SPENDER),
  revokeNFTCollection: tx('revoke_collection', {spender, collection: SAMPLE_COLLECTION}, KNOWN_SPENDER),
  revokePermit: typed('permit1_revoke_token', noAllowance, holder),
  revokePermit2: tx('permit2_revoke_token', noAllowance, holder),
  permit2BatchRevokeToken: tx(
    'permit2_batch_revoke_token',
    {revoke_list: [noAllowance, {...noAllowance, spender: FRIEND}, {spender, token: sampleToken('DAI', 0)}]},
    {[spender]: KNOWN_SPENDER, [FRIEND]: {...KNOWN_SPENDER, protocol: null, rank: null, isEOA: true}},
  ),

  swap: {
    ...tx('swap_token', {pay_token: sampleToken('ETH', 1), receive_token: atLeast('USDC', 1984), receiver}, ownTrade),
    simulation: {received: [sampleToken('USDC', 1994)]},
  },
  crossToken: tx(
    'cross_token',
    {pay_token: sampleToken('USDC', 500), receive_token: atLeast('USDC', 498, {chain: 'bsc'}), receiver},
    ownTrade,
  ),
  crossSwapToken: tx(
    'cross_swap_token',
    {pay_token: sampleToken('ETH', 1), receive_token: atLeast('USDC', 1970, {chain: 'bsc'}), receiver},
    ownTrade,
  ),
  wrapToken: tx(
    'wrap_token',
    {pay_token: sampleToken('ETH', 1), receive_token: atLeast('WETH', 1), receiver},
    ownTrade,
  ),
  unWrapToken: tx(
    'unwrap_token',
    {pay_token: sampleToken('WETH', 1), receive_token: atLeast('ETH', 1), receiver},
    ownTrade,
  ),
  multiSwap: tx(
    'multi_swap_token',
    {
      pay_token_list: [sampleToken('USDC', 700), sampleToken('DAI', 300)],
      receive_token_list: [atLeast('WETH', 0.495)],
      receiver,
    },
    ownTrade,
  ),
  swapLimitPay: tx(
    'swap_token_limit_pay',
    {pay_token: {...sampleToken('USDC', 2000), max_amount: 2010}, receive_token: sampleToken('ETH', 1), receiver},
    ownTrade,
  ),

  swapTokenOrder: typed(
    'swap_token_order',
    {pay_token: sampleToken('WETH', 1), receive_token: sampleToken('USDC', 1990), receiver, expire_at},
    ownTrade,
  ),
  assetOrder: typed(
    'swap_order',
    {
      pay_token_list: [sampleToken('USDC', 100)],
      pay_nft_list: [sampleNFT(7)],
      receive_token_list: [sampleToken('WETH', 0.5)],
      receive_nft_list: [],
      receiver,
      takers: [],
      expire_at,
    },
    ownTrade,
  ),
  buyNFT: typed(
    'buy_nft_order',
    {pay_token: sampleToken('WETH', 0.4), receive_nft: sampleNFT(12), receiver, expire_at},
    KNOWN_CONTRACT,
  ),
  sellNFT: typed('sell_nft_order', {...listing, pay_nft: sampleNFT(7)}, KNOWN_CONTRACT),
  batchSellNFT: typed('sell_nft_list_order', {...listing, pay_nft_list: [sampleNFT(7), sampleNFT(8)]}, KNOWN_CONTRACT),

  cancelTx: tx('cancel_tx', null, {pendingTxs: [PENDING_GROUP]}),
  deployContract: tx('deploy_contract', null),
  createKey: typed('create_key', {protocol: PROTOCOL, desc: 'Create a key for trading'}),
  verifyAddress: typed('verify_address', {protocol: PROTOCOL, desc: 'Log in with this address'}),

  pushMultiSig: tx('push_multisig', multisig, {contract: MULTISIG_CONTRACTS}),
  signMultiSig: typed('sign_multisig', multisig, {contract: MULTISIG_CONTRACTS}),
  coboSafeCreate: typed('create_cobo_safe', {...multisig, desc: 'Create a module for this Safe'}),
  coboSafeModificationDelegatedAddress: typed('submit_delegated_address_modification', {
    ...multisig,
    desc: 'Add a delegated address',
  }),
  coboSafeModificationRole: typed('submit_safe_role_modification', {...multisig, desc: 'Add the role "Harvester"'}),
  coboSafeModificationTokenApproval: typed('submit_token_approval_modification', {
    ...multisig,
    desc: 'Allow the delegates to spend USDC',
  }),

  common: {type: 'transaction', action: described, requireData: paidCall},
  contractCall: {
    type: 'transaction',
    action: unexplained,
    requireData: {...paidCall, call: {contract: {id: EXCHANGE_CONTRACT}, func: 'claim'}},
  },
} satisfies Record<ActionKind, ActionSample>

/** Unexplained typed data has a view and facts of its own. */
export const SAMPLE_TYPED_CALL: ActionSample = {type: 'typed_data', action: unexplained, requireData: KNOWN_CONTRACT}
