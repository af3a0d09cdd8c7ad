/*
 * Rates swaps, wraps and orders by what comes in, how much value is lost on the way, and who gets
 * the proceeds. Each check asks only for the slice of facts it reads, which lets one check serve
 * several kinds of action. The list at the end binds checks to kinds and gives each pair its id.
 * Where the level depends on the kind, as with an unknown receiver, a function builds the check;
 * where one id must cover two findings, badPrice returns a named value instead of a yes or no.
 */
import type {RiskLevel, SecurityRule} from '../SecurityRule'
import type {AssetFacts, ListingFacts, OfferFacts, PayoutFacts, SlippageFacts, TradeFacts} from './ActionFacts'
import {above, type Check, rule, yesNo} from './actionRule'

/**
 * Shared by the suspicious check and by badPrice, so a listing and a swap describe the same
 * finding in the same words. GIVEAWAY is shared in the same way by badPrice and the giveaway
 * check.
 */
const SUSPICIOUS = 'What you receive is suspected to be a scam'
const GIVEAWAY = 'The order gives your assets away for next to nothing'

/**
 * Needs nothing but the received asset, so it fits swaps, cross-chain trades and NFT orders alike.
 */
const fake = yesNo<{received: AssetFacts}>(
  'danger',
  'The received asset is a fake',
  'What you receive only imitates a known asset',
  ({received}) => received.isFake,
)
const suspicious = yesNo<{received: AssetFacts}>(
  'warning',
  'The received asset is suspicious',
  SUSPICIOUS,
  ({received}) => received.isSuspicious,
)
const valueLoss: Check<TradeFacts> = {
  // A fraction, not a number of percent: paying 100 and receiving goods worth 90 is a loss of 0.1,
  // which is over 0.05 but not over 0.2, so it warns.
  measure: facts => facts.valueLoss,
  valueDefine: {type: 'percent'},
  defaultThreshold: {warning: above(0.05), danger: above(0.2)},
  valueDescription: 'Value that the trade loses',
  descriptions: {
    warning: 'What you receive is worth over 5% less than what you pay',
    danger: 'What you receive is worth over 20% less than what you pay',
  },
}
const slippage: Check<SlippageFacts> = {
  // Also a fraction. A tolerance of 0.15 is over the first bound and warns; 0.25 is over both, and
  // the second stands for danger.
  measure: facts => facts.slippage,
  valueDefine: {type: 'percent'},
  defaultThreshold: {warning: above(0.1), danger: above(0.2)},
  valueDescription: 'Slippage tolerance',
  descriptions: {
    warning: 'You may receive over 10% less than shown',
    danger: 'You may receive over 20% less than shown. Others can take the difference',
  },
}
const unevenWrap: Check<SlippageFacts> = {
  // The same fact as in the check above with much stricter bounds, since wrapping should return
  // what was paid. A loss of 0.01 already warns here, while a swap would accept it.
  measure: facts => facts.slippage,
  valueDefine: {type: 'percent'},
  defaultThreshold: {warning: above(0), danger: above(0.05)},
  valueDescription: 'Amount lost in wrapping or unwrapping',
  descriptions: {
    warning: 'You receive less than you pay, although the two should be equal',
    danger: 'You receive over 5% less than you pay, although the two should be equal',
  },
}

/**
 * A function because the level differs: swaps and wraps only warn, whereas cross-chain trades and
 * the common action call it a danger.
 */
const unknownReceiver = (level: RiskLevel) =>
  yesNo<PayoutFacts>(
    level,
    'The receiver is an unknown address',
    'The proceeds go to an address that is not in this wallet',
    facts => facts.receiver === 'stranger',
  )
/**
 * Wider than unknownReceiver, which matches only a stranger. This one also catches any other
 * receiver that is not the sender, even one that the check above would let pass.
 */
const otherReceiver = yesNo<PayoutFacts>(
  'danger',
  'The receiver is not the paying address',
  'The proceeds go to another address than the one that pays',
  facts => facts.receiver !== 'sender',
)

const specificBuyer = yesNo<OfferFacts>(
  'warning',
  'The order has a specific buyer',
  'Only one buyer can fill this order. Make sure that you know who it is',
  facts => facts.hasSpecificBuyer,
)
/**
 * Used for assetOrder alone. NFT listings report the same finding through badPrice, under one id
 * with the suspicious asset.
 */
const giveaway = yesNo<OfferFacts>('danger', 'The order asks for nothing', GIVEAWAY, facts => facts.isGiveaway)

/** A listing has one place for what is wrong with its price, other than a fake token. */
const badPrice: Check<ListingFacts> = {
  // The returned names must equal the entries in defaultThreshold below, since they are what the
  // levels are chosen by.
  measure({isGiveaway, received}) {
    // Tested first, so that a listing that is both a giveaway and suspicious counts as the
    // giveaway, the graver of the two. In the reverse order it would only warn.
    if (isGiveaway) return 'giveaway'
    // Null means that there is nothing to report. A fake asset is left to its own rule and does
    // not show up here.
    return received.isSuspicious ? 'suspicious' : null
  },
  valueDefine: {type: 'enum'},
  defaultThreshold: {warning: ['suspicious'], danger: ['giveaway']},
  valueDescription: 'What the listing asks for',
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
