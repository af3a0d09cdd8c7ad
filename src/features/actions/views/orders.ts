/*
 * Builds the lines for signed orders: token swaps, mixed asset orders, and NFT purchases and
 * sales. Each view states what is given and what comes back, then adds expiry, receiver and the
 * contract the order is listed on, with rule ids attached so that findings have a place. Single
 * and batch NFT sales run through one helper and differ only in their NFTs and rule ids.
 */
import type {Expiry, NFTListing} from '@/core/foundation/api/records/actions'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Optional} from '@/core/foundation/lists'
import {labelledAmount, text, tokenAmount} from './facts'
import type {Line, Lines, Value, ViewContext} from './Line'
import {contractLine, otherReceiverLine, unknownLossAlert, valueDiffFinding} from './tradeLines'
import type {Views} from './Views'

export const orderViews = {
  // The expiry line appears only for a positive number: 0, null and undefined all fail the
  // comparison and yield false. The other orders show the line in any case.
  swapTokenOrder: (order, context) => [
    {title: 'page.signTx.swap.payToken', value: tokenAmount(order.payToken)},
    {
      title: 'page.signTx.swap.minReceive',
      value: labelledAmount(order.receiveToken),
      tags: ['1090', '1091'],
      details: [valueDiffFinding('1095', order)],
      alert: unknownLossAlert(order),
    },
    Number(order.expireAt) > 0 && expiryLine(order.expireAt),
    otherReceiverLine('1094', order.receiver, context),
    listOnLine(context),
  ],

  // Either side may mix tokens and NFTs, so both go through assets, which needs the context for
  // the chain of the NFTs.
  assetOrder: (order, context) => [
    {title: 'page.signTx.assetOrder.listAsset', value: assets(order.payTokenList, order.payNFTList, context)},
    {
      title: 'page.signTx.assetOrder.receiveAsset',
      value: assets(order.receiveTokenList, order.receiveNFTList, context),
      tags: ['1144'],
    },
    buyerLine('1114', order.takers),
    otherReceiverLine('1115', order.receiver, context),
    listOnLine(context),
    expiryLine(order.expireAt),
  ],

  buyNFT: (order, context) => [
    {title: 'page.signTypedData.buyNFT.payToken', value: tokenAmount(order.pay_token)},
    {
      title: 'page.signTypedData.buyNFT.receiveNFT',
      value: {type: 'nft', nft: order.receive_nft, chain: context.chain, isLabelled: true},
      tags: ['1086', '1087'],
    },
    expiryLine(order.expire_at),
    otherReceiverLine('1085', order.receiver, context),
    listOnLine(context),
  ],

  // The one NFT is wrapped in a list so that it takes the same path as a batch.
  sellNFT: (listing, context) =>
    listingLines([listing.pay_nft], listing, context, {price: ['1083', '1084'], buyer: '1081', receiver: '1082'}),

  batchSellNFT: (listing, context) =>
    listingLines(listing.pay_nft_list, listing, context, {price: ['1116', '1117'], buyer: '1114', receiver: '1115'}),
} satisfies Partial<Views>

/**
 * The rule ids come from the caller because a single sale and a batch report the same facts under
 * different ids, such as '1081' and '1114' for the buyer.
 */
function listingLines(
  nfts: NFTItem[],
  listing: NFTListing,
  context: ViewContext,
  rules: {price: string[]; buyer: string; receiver: string},
): Lines {
  return [
    {title: 'page.signTypedData.sellNFT.listNFT', value: assets([], nfts, context)},
    {title: 'page.signTypedData.sellNFT.receiveToken', value: labelledAmount(listing.receive_token), tags: rules.price},
    expiryLine(listing.expire_at),
    buyerLine(rules.buyer, listing.takers),
    otherReceiverLine(rules.receiver, listing.receiver, context),
    listOnLine(context),
  ]
}

/**
 * Tokens come before NFTs: two tokens and one NFT give three values in that order.
 */
function assets(tokens: TokenItem[], nfts: NFTItem[], {chain}: ViewContext): Value[] {
  const values = [...tokens.map(token => tokenAmount(token)), ...nfts.map((nft): Value => ({type: 'nft', nft, chain}))]
  // An order that names nothing on this side still shows a dash, so the line never stands there
  // with an empty list.
  return values.length > 0 ? values : [text('-')]
}

function expiryLine(until: Expiry | undefined): Line {
  return {title: 'page.signTypedData.buyNFT.expireTime', value: {type: 'timeLeft', until}}
}

/**
 * Without takers, or with an empty list, the address is undefined and so is the result, which
 * leaves the line out.
 */
function buyerLine(rule: string, takers: string[] | undefined): Optional<Line> {
  const address = takers?.[0]
  return (
    address && {
      title: 'page.signTypedData.sellNFT.specificBuyer',
      value: {type: 'addressWithCopy', address},
      tags: [rule],
    }
  )
}

/**
 * Without a contract id in the context, contractLine falls back to a dash under this same title.
 */
function listOnLine(context: ViewContext): Line {
  return contractLine(context, {title: 'page.signTypedData.buyNFT.listOn'})
}
