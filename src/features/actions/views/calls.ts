/*
 * Builds the lines for contract calls, actions that come with a description, cancellations,
 * deployments, and two kinds of signature that name a protocol. The views read what was looked up
 * from `requireData`, and the call or message itself from `request`. Lines that depend on a
 * condition are left in the list as falsy entries when it does not hold, so whoever reads the list
 * has to skip those. `nativePaymentLine` is exported for use beyond these views.
 */
import type {NativePayment} from '@/core/actions/ActionRequireData'
import type {DescribedAction, ProtocolSignature} from '@/core/foundation/api/records/actions'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import type {Optional} from '@/core/foundation/lists'
import {weiToGwei, weiToTokens} from '@/core/gas/units'
import {gasPriceOf} from '@/core/history/sent/TransactionGroup'
import type {TextKey} from '@/i18n'
import {noteFact, text, words} from './facts'
import type {Line, Lines, ViewContext} from './Line'
import {contractLine, isSomebodyElse} from './tradeLines'
import type {Views} from './Views'

export const callViews = {
  contractCall: (_, context) => {
    const {request, requireData} = context
    // A typed message sends no native token, so it has no payment line, and its operation is named
    // by the primary type and not by a decoded function.
    if (request.type === 'typed_data') {
      return [
        contractLine(context, {showsInteraction: true}),
        operationLine(request.primaryType, 'page.signTypedData.contractCall.operationDecoded'),
      ]
    }
    return [
      contractLine(context, {
        showsInteraction: true,
        finding: {rule: '1152', title: 'page.signTx.tokenApprove.flagByFerno', danger: 'page.signTx.yes'},
      }),
      operationLine(requireData.call?.func, 'page.signTx.contractCall.operationABIDesc'),
      nativePaymentLine(requireData),
    ]
  },

  // The contract line appears only when `requireData` has an id. A missing description becomes an
  // empty text.
  common: (action, context) => [
    context.requireData.id && contractLine(context),
    {title: 'page.signTx.common.description', value: text(action.desc)},
    nativePaymentLine(context.requireData),
    unexpectedReceiverLine(action, context),
  ],

  cancelTx: (_, context) => [cancelledLine(context)],

  deployContract: () => [
    {title: 'page.signTx.deployContract.descriptionTitle', value: 'page.signTx.deployContract.description'},
  ],

  createKey: protocolSignature,
  verifyAddress: protocolSignature,
} satisfies Partial<Views>

function operationLine(operation: string | undefined, decodedTip: TextKey): Line {
  // An empty name is treated like a missing one: the line shows "-" and the tip says that the
  // operation could not be decoded.
  const tip = operation ? decodedTip : 'page.signTx.contractCall.operationCantDecode'
  return {
    title: 'page.signTx.contractCall.operation',
    value: {type: 'text', text: operation || '-', tip},
    details: [{rule: '1153', warning: 'page.securityEngine.rules.grantIsUnexplained'}],
  }
}

export function nativePaymentLine({
  payNativeTokenAmount,
  nativeTokenSymbol: symbol = '',
}: Partial<NativePayment>): Optional<Line> {
  // The amount is in wei. A missing one counts as 0, and 0 yields false in place of a line, so a
  // call that pays nothing says nothing about payment.
  const amount = weiToTokens(payNativeTokenAmount ?? 0)
  return (
    amount.gt(0) && {
      title: words('page.signTx.contractCall.payNativeToken', {symbol}),
      value: text(`${formatTokenAmount(amount)} ${symbol}`),
    }
  )
}

function unexpectedReceiverLine({receiver, from}: DescribedAction, {requireData, chain}: ViewContext): Optional<Line> {
  // Both are needed: facts about the address to fill the popup, and a receiver other than the
  // sender. The sender is the `from` of the action, not the one in the context.
  if (!requireData.unexpectedAddr || !isSomebodyElse(receiver, {sender: from})) return null
  return {
    title: 'page.signTx.swap.receiver',
    value: {
      type: 'party',
      address: receiver,
      popup: {type: 'receiver', data: {...requireData.unexpectedAddr, chain}},
      popupTitle: 'page.signTx.contractCall.receiver',
    },
    details: [
      noteFact(receiver),
      {
        rule: '1139',
        danger: 'page.signTx.swap.unknownAddress',
        otherwise: [{value: {type: 'knownAddress', address: receiver}}],
      },
    ],
  }
}

/** A node replaces a waiting transaction only with one that pays more than every earlier attempt. */
function cancelledLine({requireData: {pendingTxs = []}, request}: ViewContext): Optional<Line> {
  // Attempts come in groups, each with its own transactions, and the prices of all groups go into
  // one list.
  const prices = pendingTxs.flatMap(({txs}) => txs.map(gasPriceOf))
  // This must come before `Math.max`, which gives -Infinity for an empty list.
  if (prices.length === 0 || request.type !== 'transaction') return null
  const priceToBeat = Math.max(...prices)
  const gwei = weiToGwei(priceToBeat)
  // An equal price warns too, since it would not replace the waiting one: with 20 Gwei waiting, 20
  // Gwei warns and a single wei more does not. The new transaction is wrapped as `rawTx` so that
  // one function prices both sides.
  return {
    title: 'page.signTx.cancelTx.txToBeCanceled',
    details: [{title: 'page.signTx.unknownAction', value: text(`${gwei} Gwei`)}],
    alert: gasPriceOf({rawTx: request.tx}) <= priceToBeat && words('page.signTx.cancelTx.gasPriceAlert', {value: gwei}),
  }
}

/**
 * Needs nothing from the context, so it serves as the view of both kinds directly.
 */
function protocolSignature({protocol, desc}: ProtocolSignature): Lines {
  return [
    {title: 'page.signText.createKey.interactDapp', value: {type: 'protocol', protocol}},
    {title: 'page.signText.createKey.description', value: text(desc)},
  ]
}
