/*
 * Builds fixed samples and runs them through the real parser and the real context formatter, with
 * constants in place of a live request. The action is parsed first, because the security context
 * is made from the parsed data. The facts about the parties come ready-made with the sample and
 * pass through unchanged. The transaction, the typed data and the simulation helpers can also be
 * used on their own.
 */
import type {SingleAction} from '@/core/foundation/api/records/actions'
import type {ApiTx, BalanceChange, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isSameAddress} from '@/core/foundation/format/address'
import type {ActionRequireData} from '../ActionRequireData'
import {formatSecurityEngineContext} from '../context/formatSecurityEngineContext'
import type {ExplainedAction} from '../makeExplainActions'
import {parseAction} from '../parse/parseAction'
import type {TypedData} from '../typedData'
import {sampleToken} from './sampleAssets'
import {EXCHANGE_CONTRACT, SECOND_ADDRESS, SENDER} from './sampleParties'

/** An action on Ethereum as the server describes it, with the facts about its parties. */
export interface ActionSample {
  type: 'transaction' | 'typed_data'
  action: SingleAction
  /**
   * Stands for what the lookups would return, so it has to be kept in step with the action by
   * hand. Changing a receiver in the action does not change the facts here.
   */
  requireData: ActionRequireData
  /**
   * Passed on to the security context as it is.
   */
  isGrant?: boolean
  /**
   * A part left out means a simulation that succeeds, receives nothing and uses 46,000 gas.
   */
  simulation?: {received?: TokenItem[]; gasUsed?: number; hasFailed?: boolean}
}

export const SAMPLE_ORIGIN = 'https://play.example'

/**
 * Its to is the exchange contract, the same address that the samples use as spender.
 */
export const SAMPLE_TX: ApiTx = {chainId: 1, from: SENDER, to: EXCHANGE_CONTRACT, value: '0x0', nonce: '0x7'}

export const SAMPLE_TYPED_DATA: TypedData = {
  types: {Vote: [{name: 'choice', type: 'string'}]},
  primaryType: 'Vote',
  domain: {chainId: 1, verifyingContract: EXCHANGE_CONTRACT},
  message: {choice: 'Yes'},
}

/** A simulation that succeeded. */
export function sampleBalanceChange(received: TokenItem[] = []): BalanceChange {
  // Only the received tokens vary. Sent tokens and NFTs stay empty, even for a sample that pays
  // something.
  return {
    success: true,
    usd_value_change: 0,
    send_token_list: [],
    receive_token_list: received,
    send_nft_list: [],
    receive_nft_list: [],
  }
}

/** The whole answer of a simulation, which takes 40,000 gas. */
export function samplePreExec(trace_id = '', success = true): PreExecResult {
  // Zero estimates keep these fields present. The flag success reaches pre_exec and gas, while the
  // balance change reports success in either case.
  const estimates = {estimated_gas_used: 0, estimated_gas_cost_value: 0, estimated_gas_cost_usd_value: 0}
  return {
    pre_exec_version: 'v2',
    trace_id,
    pre_exec: {success},
    balance_change: sampleBalanceChange(),
    support_balance_change: true,
    native_token: sampleToken('ETH', 0),
    gas: {success, gas_used: 40_000, gas_limit: 40_000, gas_ratio: 1, estimated_seconds: 0, ...estimates},
    recommend: {gas: '', nonce: ''},
  }
}

/** What `explainActions` gives for the sample, without asking anybody. */
export async function explainSample(sample: ActionSample): Promise<ExplainedAction> {
  const {type, action, requireData, simulation, isGrant} = sample
  // Both the transaction and the typed data are passed, whatever the type of the sample. In the
  // balance change, success comes after the spread so that hasFailed can override the default of
  // true.
  const actionData = parseAction({
    type,
    data: action,
    sender: SENDER,
    tx: SAMPLE_TX,
    typedData: SAMPLE_TYPED_DATA,
    balanceChange: {...sampleBalanceChange(simulation?.received), success: !simulation?.hasFailed},
    gasUsed: simulation?.gasUsed ?? 46_000,
  })
  // Two addresses count as the user's own, SENDER and SECOND_ADDRESS, so a payout to the second is
  // still a payout to the wallet. The origin is given for typed data only.
  const context = await formatSecurityEngineContext({
    type,
    actionData,
    requireData,
    chainId: 'eth',
    isTestnet: false,
    provider: {hasAddress: async address => [SENDER, SECOND_ADDRESS].some(own => isSameAddress(own, address))},
    origin: type === 'typed_data' ? SAMPLE_ORIGIN : undefined,
    isGrant,
  })
  return {actionData, requireData, context}
}
