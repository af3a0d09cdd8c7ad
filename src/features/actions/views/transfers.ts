/*
 * Builds the lines for sending tokens or NFTs and for handing over ownership. Both sends state the
 * asset and then share one long receiver line, to which they pass their rule ids and warning
 * texts. That line gathers notes, contract facts, exchange checks and transfer history about the
 * address. The ownership view builds a shorter receiver line of its own.
 */
import type {ActionRequireData} from '@/core/actions/ActionRequireData'
import {ownLabelOf, shortContractName} from '@/core/actions/receiverName'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import type {Optional} from '@/core/foundation/lists'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import type {PopupData} from '../ViewMore'
import {answerOf, noteFact, protocolFact, text, tokenAmount, words} from './facts'
import type {Detail, Fact, Finding, Line, Value, ViewContext} from './Line'
import type {Views} from './Views'

export const transferViews = {
  // The token travels along to the receiver line as well, because the receiver popup takes it
  // among its data.
  send: ({to, token}, context) => [
    {title: 'page.signTx.send.sendToken', value: tokenAmount(token)},
    sendToLine(to, context, {
      token,
      showsProtocol: true,
      rules: {elsewhere: '1019', notDeposit: '1021', refused: '1020', firstTransfer: '1018', whitelisted: '1033'},
      tokenContract: {rule: '1016', title: 'page.signTx.send.receiverIsTokenAddress', danger: 'page.signTx.yes'},
      refusal: words('page.signTx.send.tokenNotSupport', {0: shortSymbolOf(token)}),
    }),
  ],

  // The amount is shown only above one: three copies give "Amount: 3", a single one gives no
  // detail.
  sendNFT: ({to, nft}, context) => [
    {
      title: 'page.signTx.sendNFT.title',
      value: {type: 'nft', nft, chain: context.chain},
      details: [nft.amount > 1 && {title: 'page.signTx.amount', value: text(`Amount: ${nft.amount}`)}],
    },
    sendToLine(to, context, {
      rules: {elsewhere: '1037', notDeposit: '1039', refused: '1038', firstTransfer: '1036', whitelisted: '1042'},
      tokenContract: {rule: '1016', danger: 'page.signTx.send.receiverIsTokenAddress'},
      refusal: 'page.signTx.sendNFT.nftNotSupport',
    }),
  ],

  // The receiver's facts are nested under requireData.receiver here, whereas in a send requireData
  // itself describes the receiver. They may be absent: the spread then adds nothing and the
  // transfer history is left out.
  transferOwner: ({description, to}, {requireData: {receiver}, chain}) => [
    {title: 'page.signTx.transferOwner.description', value: text(description)},
    {
      title: 'page.signTx.send.sendTo',
      value: receiverValue({...receiver, address: to, chain}),
      details: [
        noteFact(to),
        receiver && {
          title: 'page.signTx.transacted',
          value: answerOf('hasTransfer', receiver, {type: 'yesOrNo', isSo: receiver.hasTransfer}),
        },
        {rule: '1151', title: 'page.signTx.send.whitelistTitle', danger: 'page.signTx.send.notOnWhitelist'},
      ],
    },
  ],
} satisfies Partial<Views>

function receiverValue(data: PopupData['receiver']): Value {
  return {type: 'party', address: data.address, popup: {type: 'receiver', data}}
}

/** What differs between sending a token and sending an NFT. */
interface Sending {
  /**
   * Left out for an NFT, so the popup data then holds an undefined token.
   */
  token?: TokenItem
  showsProtocol?: boolean
  /**
   * These checks have separate ids for tokens and NFTs; '1142' and '1143' in sendToLine are the
   * same for both.
   */
  rules: Record<'elsewhere' | 'notDeposit' | 'refused' | 'firstTransfer' | 'whitelisted', string>
  /**
   * The token variant has a title and answers yes beneath it, while the NFT variant has no title
   * and puts the whole statement into the danger text.
   */
  tokenContract: Finding
  /** Says that the exchange does not take the asset. */
  refusal: Value
}

/**
 * The given address, chain and token are spread last, so they win over anything of the same name
 * in the receiver's facts.
 */
function sendToLine(address: string, {requireData: receiver, chain}: ViewContext, sending: Sending): Line {
  const {token, rules} = sending
  // Computed for every receiver, but used only as the safe text of rule '1142', so the private key
  // wording is no claim about a stranger's address.
  const ownKey = receiver.hasReceiverMnemonicInWallet ? 'fromMySeedPhrase' : 'fromMyPrivateKey'
  // The order of the details matters. An entry with continuesLineAbove belongs to the one before
  // it: the elsewhere rule must follow the contract type and name, and the exchange findings must
  // stay together behind the exchange.
  return {
    title: 'page.signTx.send.sendTo',
    value: receiverValue({...receiver, address, chain, token}),
    details: [
      noteFact(address),
      sending.showsProtocol && receiver.protocol && protocolFact(receiver),
      receiver.contract && {title: 'page.signTx.addressTypeTitle', value: 'page.signTx.contract'},
      nameFact(address, receiver),
      {rule: rules.elsewhere, continuesLineAbove: true, danger: 'page.signTx.send.contractNotOnThisChain'},
      {rule: '1142', title: 'page.signTx.addressSource', safe: `page.signTx.send.${ownKey}`},
      sending.tokenContract,
      ...exchangeDetails(receiver, sending),
      {
        rule: rules.firstTransfer,
        title: 'page.signTx.transacted',
        warning: answerOf('hasTransfer', receiver, 'page.signTx.no'),
      },
      {rule: '1143', title: 'page.signTx.tokenApprove.flagByFerno', danger: 'page.signTx.send.scamAddress'},
      {rule: rules.whitelisted, title: 'page.signTx.send.whitelistTitle', safe: 'page.signTx.send.onMyWhitelist'},
    ],
  }
}

/**
 * The wallet's own label wins over the contract name. An address with neither yields no fact, and
 * the contract name comes without a title.
 */
function nameFact(address: string, {name}: ActionRequireData): Optional<Fact> {
  const label = ownLabelOf(address)
  if (!label) return name && {value: words('page.signTx.contractNamed', {name: shortContractName(name)})}
  return {title: 'page.signTx.label', value: {type: 'logo', logo: INTERNAL_REQUEST_SESSION.icon, text: label}}
}

/** The findings stay without an exchange: they also report that nobody could tell whether it is one. */
function exchangeDetails({cex}: ActionRequireData, {rules, refusal}: Sending): Optional<Detail>[] {
  // Both findings continue the exchange's entry when there is one, so that entry has to come
  // first.
  return [
    cex && {title: 'page.signTx.send.cexAddress', value: {type: 'logo', logo: cex.logo, text: cex.name}},
    {rule: rules.notDeposit, continuesLineAbove: true, danger: 'page.signTx.send.notTopupAddress'},
    {rule: rules.refused, continuesLineAbove: true, danger: refusal},
  ]
}
