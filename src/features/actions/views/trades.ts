/*
 * Builds the lines for swaps, cross-chain trades and wrapping: what is paid, what comes back, who
 * receives it and which contract is called. Shared helpers supply the receiver and contract lines,
 * and each view hands them its own rule ids. Only the plain swap consults a balance simulation,
 * which decides whether its received amount, value difference and slippage can be told.
 */
import type {CrossChainAction, SwapAction, WrapAction} from '@/core/actions/ParsedActionData'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {labelledAmount, text, tokenAmount} from './facts'
import type {Detail, Fact, Line, Lines, ViewContext} from './Line'
import {
  contractLine,
  isSomebodyElse,
  otherReceiverLine,
  unknownLossAlert,
  unknownReceiverLine,
  valueDiffFinding,
} from './tradeLines'
import type {Views} from './Views'

const PAY = 'page.signTx.swap.payToken'
const RECEIVE = 'page.signTx.swap.receiveToken'
const MINIMUM = 'page.signTx.swap.minReceive'

export const tradeViews = {
  // The simulated receipt and the guaranteed minimum are separate lines here, since slippage is
  // the gap between the two.
  swap: (swap, context) => [
    {title: PAY, value: tokenAmount(swap.payToken)},
    simulatedReceiveLine(swap),
    {title: MINIMUM, value: tokenAmount(swap.minReceive), details: [slippageFact(swap, context)]},
    unknownReceiverLine('1069', swap.receiver, context),
    contractLine(context, {showsInteraction: true}),
  ],

  // Differs from crossToken in its rule ids and in showing the interaction with the contract.
  crossSwapToken: (trade, context) => [
    ...crossChainLines(trade, {tags: ['1107', '1108'], valueRule: '1104'}),
    unknownReceiverLine('1096', trade.receiver, context),
    contractLine(context, {showsInteraction: true}),
  ],

  crossToken: (trade, context) => [
    ...crossChainLines(trade, {tags: ['1097', '1098'], valueRule: '1105'}),
    unknownReceiverLine('1103', trade.receiver, context),
    contractLine(context),
  ],

  wrapToken: (wrap, context) => wrapLines('1061', wrap, context),
  unWrapToken: (wrap, context) => wrapLines('1062', wrap, context),

  // Each receive token is shown with its min_amount, not its amount, to match the title.
  multiSwap: ({payTokenList, receiveTokenList, receiver}, context) => [
    {title: PAY, value: payTokenList.map(token => tokenAmount(token))},
    {title: MINIMUM, value: receiveTokenList.map(token => tokenAmount(token, token.min_amount))},
    otherReceiverLine('1115', receiver, context),
    contractLine(context, {showsInteraction: true}),
  ],

  // The mirror image of a swap with a minimum: the received amount stands first, and the payment
  // is shown at its upper limit, max_amount.
  swapLimitPay: ({payToken, receiveToken, receiver}, context) => [
    {title: RECEIVE, value: tokenAmount(receiveToken)},
    {title: 'page.signTx.swapLimitPay.maxPay', value: tokenAmount(payToken, payToken.max_amount)},
    otherReceiverLine('1115', receiver, context),
    contractLine(context, {showsInteraction: true}),
  ],
} satisfies Partial<Views>

/**
 * Unless the simulation is both supported and successful, the receive amount is passed as null, so
 * that no unproven figure is handed on.
 */
function simulatedReceiveLine(swap: SwapAction): Line {
  const {success, support} = swap.balanceChange
  const isSimulated = success && support
  // Without a simulation there is no loss to measure, so a plain fact tells why: not supported, or
  // supported but failed. It keeps '1012' as a tag, so findingsWithoutLine still counts that rule
  // as placed.
  const valueDiff: Detail = isSimulated
    ? valueDiffFinding('1012', swap)
    : {
        title: 'page.signTx.swap.valueDiff',
        value: support ? 'page.signTx.swap.simulationFailed' : 'page.signTx.swap.simulationNotSupport',
        tag: '1012',
      }
  return {
    title: RECEIVE,
    value: labelledAmount(swap.receiveToken, isSimulated ? swap.receiveToken.amount : null),
    tags: ['1008', '1009'],
    details: [valueDiff],
    alert: unknownLossAlert(swap),
  }
}

/** The simulation tells only what the sender receives. With another receiver there is nothing to compare. */
function slippageFact({slippageTolerance, receiver}: SwapAction, context: ViewContext): Fact {
  const title = 'page.signTx.swap.slippageTolerance'
  // Only null means that loading failed; a tolerance of 0 goes on and is shown as a percentage.
  // The check comes first, so a failure is told even when the receiver is somebody else.
  if (slippageTolerance === null) return {title, value: 'page.signTx.swap.slippageFailToLoad'}
  if (isSomebodyElse(receiver, context)) return {title, value: text('-'), tag: '1011'}
  return {title, value: {type: 'percentage', fraction: slippageTolerance}, tag: '1011'}
}

/**
 * Each side names its own token's chain instead of the chain in the context, because the two
 * differ in a cross-chain trade.
 */
function crossChainLines(trade: CrossChainAction, {tags, valueRule}: {tags: string[]; valueRule: string}): Lines {
  const {payToken, receiveToken} = trade
  return [
    {title: PAY, value: tokenAmount(payToken), details: [chainFact(payToken)]},
    {
      title: MINIMUM,
      value: labelledAmount(receiveToken, receiveToken.min_amount),
      tags,
      details: [chainFact(receiveToken), valueDiffFinding(valueRule, trade)],
      alert: unknownLossAlert(trade),
    },
  ]
}

function chainFact({chain}: TokenItem): Fact {
  return {title: 'page.signTx.chain', value: {type: 'chain', serverId: chain}}
}

/**
 * Wrapping and unwrapping differ only in the rule on the receive line, '1061' or '1062'.
 */
function wrapLines(lossRule: string, {payToken, receiveToken, receiver}: WrapAction, context: ViewContext): Lines {
  return [
    {title: PAY, value: tokenAmount(payToken)},
    {title: RECEIVE, value: tokenAmount(receiveToken, receiveToken.min_amount), tags: [lossRule]},
    unknownReceiverLine('1093', receiver, context),
    contractLine(context, {showsInteraction: true}),
  ]
}
