/*
 * Builds the rules about the contract behind a call or an order: whether the person blocked it,
 * whether it is flagged, and whether an unexplained request grants access to assets. The block
 * checks need nothing but the contract, so a long list of request kinds shares them. Spenders of
 * approvals are judged by the allowance rules instead.
 */
import type {SecurityRule} from '../SecurityRule'
import type {ActionFacts, CallFacts, UnexplainedFacts} from './ActionFacts'
import {rule, yesNo} from './actionRule'
import {isBlocked, isBlockedElsewhere} from './marks'

/**
 * Typed data may come without a contract. The null test turns that into a plain no, so the rule
 * stays silent instead of failing.
 */
const blocked = yesNo<CallFacts>(
  'forbidden',
  'page.securityEngine.rules.blockedByYou',
  'page.securityEngine.rules.contractIsBlocked',
  ({contract}, userData) => contract !== null && isBlocked(contract, userData),
)
/**
 * With a block on chain A only, a call to the same address on chain B gets this warning. If the
 * address itself is on the address blacklist, blocked applies on both chains and this stays
 * silent.
 */
const blockedElsewhere = yesNo<CallFacts>(
  'warning',
  'page.securityEngine.rules.blockedElsewhere',
  'page.securityEngine.rules.contractIsBlockedElsewhere',
  ({contract}, userData) => contract !== null && isBlockedElsewhere(contract, userData),
)
/**
 * Typed to contractCall because typedContractCall carries no isFlagged fact.
 */
const flagged = yesNo<ActionFacts['contractCall']>(
  'danger',
  'page.securityEngine.rules.contractIsFlagged',
  'page.securityEngine.rules.contractIsFlaggedRisk',
  facts => facts.isFlagged,
)
const unexplainedGrant = yesNo<UnexplainedFacts>(
  'warning',
  'page.securityEngine.rules.grantIsUnexplained',
  'page.securityEngine.rules.grantIsUnexplainedRisk',
  facts => facts.isGrant,
)

/**
 * A kind added here gets both block rules, so its facts must include contract, and its view needs
 * a line for 1137.
 */
const CALLS = [
  'swap',
  'crossToken',
  'crossSwapToken',
  'wrapToken',
  'unWrapToken',
  'swapTokenOrder',
  'assetOrder',
  'buyNFT',
  'sellNFT',
  'batchSellNFT',
  'common',
  'contractCall',
  'typedContractCall',
] as const

/** The contract that is called, or that an order is listed on. */
export const contractRules: readonly SecurityRule[] = [
  rule('1135', [...CALLS, 'multiSwap', 'swapLimitPay'], blocked),
  // The views of those two have no line for this one, and nothing unseen may hold a signature back.
  rule('1137', CALLS, blockedElsewhere),
  rule('1152', ['contractCall'], flagged),
  rule('1153', ['contractCall', 'typedContractCall'], unexplainedGrant),
]
