/*
 * Builds the rules about what a trade, wrap or order brings in and who receives it. Checks are
 * written against the smallest set of facts they read, so swaps, cross-chain trades, NFT orders
 * and listings can share them. Amounts are judged as fractions against ranges, and the payout by
 * how the receiver relates to the sender. The table at the end decides which check, and how strict
 * a version of it, applies to each kind of request.
 */
import type {RiskLevel, SecurityRule} from '../SecurityRule'
import type {AssetFacts, ListingFacts, OfferFacts, PayoutFacts, SlippageFacts, TradeFacts} from './ActionFacts'
import {above, type Check, rule, yesNo} from './actionRule'

/**
 * Shared texts, so that badPrice describes a finding in the same words as the separate suspicious
 * and giveaway checks.
 */
const SUSPICIOUS = 'page.securityEngine.rules.receivedIsScam'
const GIVEAWAY = 'page.securityEngine.rules.orderIsGiveaway'

const fake = yesNo<{received: AssetFacts}>(
  'danger',
  'page.securityEngine.rules.receivedIsFake',
  'page.securityEngine.rules.receivedIsFakeRisk',
  ({received}) => received.isFake,
)
const suspicious = yesNo<{received: AssetFacts}>(
  'warning',
  'page.securityEngine.rules.receivedIsSuspicious',
  SUSPICIOUS,
  ({received}) => received.isSuspicious,
)
/**
 * Paying 100 for something worth 92 is a loss of 0.08, above the warning limit only; getting 75
 * gives 0.25, above both. A gain is negative and reaches neither limit, and null gives no result.
 */
const valueLoss: Check<TradeFacts> = {
  measure: facts => facts.valueLoss,
  valueDefine: {type: 'percent'},
  defaultThreshold: {warning: above(0.05), danger: above(0.2)},
  valueDescription: 'page.securityEngine.rules.valueLoss',
  descriptions: {
    warning: 'page.securityEngine.rules.valueLossOver5',
    danger: 'page.securityEngine.rules.valueLossOver20',
  },
}
/**
 * With 200 expected and 170 guaranteed the value is 0.15, which is above the warning limit but
 * below the danger limit.
 */
const slippage: Check<SlippageFacts> = {
  measure: facts => facts.slippage,
  valueDefine: {type: 'percent'},
  defaultThreshold: {warning: above(0.1), danger: above(0.2)},
  valueDescription: 'page.signTx.swap.slippageTolerance',
  descriptions: {
    warning: 'page.securityEngine.rules.slippageOver10',
    danger: 'page.securityEngine.rules.slippageOver20',
  },
}
/**
 * Measures the same fact as slippage with far lower limits, since a wrap should return the same
 * amount. A value of 0.01 already warns and 0.06 is a danger. The lower end must stay excluded, or
 * an even wrap, which measures 0, would warn too.
 */
const unevenWrap: Check<SlippageFacts> = {
  measure: facts => facts.slippage,
  valueDefine: {type: 'percent'},
  defaultThreshold: {warning: above(0), danger: above(0.05)},
  valueDescription: 'page.securityEngine.rules.wrapLoss',
  descriptions: {
    warning: 'page.securityEngine.rules.wrapLosesSome',
    danger: 'page.securityEngine.rules.wrapLosesOver5',
  },
}

/**
 * Lets another address of this wallet pass, since only "stranger" counts. The level is a parameter
 * because the same finding is a warning for swaps and wraps but a danger for cross-chain trades
 * and common calls.
 */
const unknownReceiver = (level: RiskLevel) =>
  yesNo<PayoutFacts>(
    level,
    'page.securityEngine.rules.payoutToUnknown',
    'page.securityEngine.rules.payoutToUnknownRisk',
    facts => facts.receiver === 'stranger',
  )
/**
 * Stricter than unknownReceiver: a payout to "imported" counts here as well. Each kind of request
 * uses one of the two, so a payout is not reported twice.
 */
const otherReceiver = yesNo<PayoutFacts>(
  'danger',
  'page.securityEngine.rules.payoutToOther',
  'page.securityEngine.rules.payoutToOtherRisk',
  facts => facts.receiver !== 'sender',
)

const specificBuyer = yesNo<OfferFacts>(
  'warning',
  'page.securityEngine.rules.buyerIsSpecific',
  'page.securityEngine.rules.buyerIsSpecificRisk',
  facts => facts.hasSpecificBuyer,
)
/**
 * Serves assetOrder, whose facts have no received asset and so cannot use badPrice.
 */
const giveaway = yesNo<OfferFacts>(
  'danger',
  'page.securityEngine.rules.orderAsksNothing',
  GIVEAWAY,
  facts => facts.isGiveaway,
)

/** A listing has one place for what is wrong with its price, other than a fake token. */
const badPrice: Check<ListingFacts> = {
  measure({isGiveaway, received}) {
    // Comes first because the check can return one value only: a listing that is both a giveaway
    // and suspicious reports the graver finding.
    if (isGiveaway) return 'giveaway'
    // These words must match the lists in defaultThreshold, which tie them to a level. Null means
    // that the price raises no finding.
    return received.isSuspicious ? 'suspicious' : null
  },
  valueDefine: {type: 'enum'},
  defaultThreshold: {warning: ['suspicious'], danger: ['giveaway']},
  valueDescription: 'page.securityEngine.rules.listingPrice',
  descriptions: {warning: SUSPICIOUS, danger: GIVEAWAY},
}

/** What a trade or an order brings in, and for whom. */
export const tradeRules: readonly SecurityRule[] = [
  rule('1008', ['swap'], fake),
  rule('1009', ['swap'], suspicious),
  rule('1011', ['swap'], slippage),
  rule('1012', ['swap'], valueLoss),
  rule('1069', ['swap'], unknownReceiver('warning')),

  rule('1097', ['crossToken'], fake),
  rule('1098', ['crossToken'], suspicious),
  rule('1103', ['crossToken'], unknownReceiver('danger')),
  rule('1105', ['crossToken'], valueLoss),

  rule('1107', ['crossSwapToken'], fake),
  rule('1108', ['crossSwapToken'], suspicious),
  rule('1096', ['crossSwapToken'], unknownReceiver('danger')),
  rule('1104', ['crossSwapToken'], valueLoss),

  rule('1061', ['wrapToken'], unevenWrap),
  rule('1062', ['unWrapToken'], unevenWrap),
  rule('1093', ['wrapToken', 'unWrapToken'], unknownReceiver('warning')),

  rule('1090', ['swapTokenOrder'], fake),
  rule('1091', ['swapTokenOrder'], suspicious),
  rule('1094', ['swapTokenOrder'], otherReceiver),
  rule('1095', ['swapTokenOrder'], valueLoss),

  rule('1085', ['buyNFT'], otherReceiver),
  rule('1086', ['buyNFT'], fake),
  rule('1087', ['buyNFT'], suspicious),

  rule('1081', ['sellNFT'], specificBuyer),
  rule('1082', ['sellNFT'], otherReceiver),
  rule('1083', ['sellNFT'], fake),
  rule('1084', ['sellNFT'], badPrice),

  rule('1114', ['batchSellNFT', 'assetOrder'], specificBuyer),
  rule('1115', ['batchSellNFT', 'assetOrder', 'multiSwap', 'swapLimitPay'], otherReceiver),
  rule('1116', ['batchSellNFT'], fake),
  rule('1117', ['batchSellNFT'], badPrice),
  rule('1144', ['assetOrder'], giveaway),

  rule('1139', ['common'], unknownReceiver('danger')),
]
