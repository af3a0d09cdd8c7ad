/** Lines that trades, orders and plain calls share. */

import type {ValueChange} from '@/core/actions/ParsedActionData'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isSameAddress} from '@/core/foundation/format/address'
import type {Optional} from '@/core/foundation/lists'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {TextKey} from '@/i18n'
import {interactionFact, protocolFact, text, words} from './facts'
import type {Finding, Line, Value, ViewContext, Words} from './Line'

type Receiver = string | null | undefined

export function isSomebodyElse(receiver: Receiver, {sender}: Pick<ViewContext, 'sender'>): receiver is string {
  return Boolean(receiver) && !isSameAddress(receiver, sender)
}

function receiverLine(
  receiver: Receiver,
  context: ViewContext,
  findingOf: (address: string) => Finding,
): Optional<Line> {
  if (!isSomebodyElse(receiver, context)) return null
  return {
    title: 'page.signTx.swap.receiver',
    value: {type: 'addressWithCopy', address: receiver},
    details: [findingOf(receiver)],
  }
}

/** For trades that may pay out to any address of the wallet. */
export function unknownReceiverLine(rule: string, receiver: Receiver, context: ViewContext): Optional<Line> {
  return receiverLine(receiver, context, address => ({
    rule,
    warning: 'page.signTx.swap.unknownAddress',
    danger: 'page.signTx.swap.unknownAddress',
    otherwise: [
      {title: 'page.signTx.address', value: {type: 'alias', address}},
      {title: 'page.addressDetail.source', value: {type: 'knownAddress', address}},
    ],
  }))
}

/** For trades that should pay out to the address that pays. */
export function otherReceiverLine(rule: string, receiver: Receiver, context: ViewContext): Optional<Line> {
  return receiverLine(receiver, context, () => ({rule, danger: 'page.signTx.swap.notPaymentAddress'}))
}

export function valueDiffFinding(rule: string, trade: ValueChange): Finding {
  // What has no price may still be lost as a whole.
  const usd = Number(trade.usdValueDiff) === 0 ? null : trade.usdValueDiff
  const loss: Value = {type: 'percentage', fraction: trade.usdValuePercentage, usd}
  return {rule, title: 'page.signTx.swap.valueDiff', warning: loss, danger: loss}
}

/** Of a loss without a price a rule can warn only if nothing comes back. */
export function unknownLossAlert({payToken, usdValuePercentage}: ValueChange & {payToken: TokenItem}): Optional<Words> {
  const isKnown = payToken.price || usdValuePercentage < 0
  return !isKnown && words('page.bridge.loss-unknown', {token: getTokenSymbol(payToken)})
}

interface ContractLineOptions {
  title?: TextKey
  showsInteraction?: boolean
  /** Stands before the person's own marks. */
  finding?: Finding
}

/** The contract that is called. Typed data need not name one. */
export function contractLine(context: ViewContext, options: ContractLineOptions = {}): Line {
  const {requireData, chain, isContractTrusted} = context
  const {title = 'page.signTx.interactContract', showsInteraction, finding} = options
  const address = requireData.id
  if (!address) return {title, value: text('-')}
  return {
    title,
    value: {
      type: 'party',
      address,
      popup: {type: 'contract', data: {...requireData, address, chain}},
      popupTitle: title,
    },
    details: [
      protocolFact(requireData),
      showsInteraction && interactionFact(requireData),
      isContractTrusted && {title: 'page.signTx.myMark', value: 'page.signTx.trusted'},
      finding,
      {rule: '1135', title: 'page.signTx.myMark', forbidden: 'page.signTx.markAsBlock'},
      {rule: '1137', title: 'page.signTx.myMark', warning: 'page.signTx.markAsBlock'},
    ],
  }
}
