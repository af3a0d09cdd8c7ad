/** The assets of a transaction of the remote history, laid out by its kind. */

import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {HistoryTransfer} from '@/core/foundation/api/records/history'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatAmount} from '@/core/foundation/format/amounts'
import {isRecord} from '@/core/foundation/isRecord'
import type {Translate} from '@/i18n'
import {isNFTTokenId} from '../historyItem'
import type {BuyDetails, HistoryDisplayItem} from '../list/HistoryDisplayItem'
import {findHistoryToken} from '../tokenChanges'
import type {Asset, AssetLine, Summary} from './Detail'
import {symbolText, tokenLine} from './parts'

/** Whole tokens. From here on the large card reads "Unlimited" in place of any amount. */
const UNLIMITED_ON_CARD = 1e27

/**
 * Gives undefined in two cases: a purchase without its order, and a transaction of another kind
 * that moved nothing.
 */
export function remoteSummary(item: HistoryDisplayItem, category: HistoryItemCate, t: Translate): Summary | undefined {
  const {sends, receives, token_approve: approval} = item
  switch (category) {
    case 'approve':
    case 'revoke': {
      // Written as a transfer, so that an approval can use the same card. It gets no sign, because
      // nothing has moved.
      const approved = {token_id: approval?.token_id ?? '', amount: approval?.value ?? 0, price: approval?.price}
      return {type: 'single', category, line: cardLine(item, '', approved, t)}
    }
    case 'send':
    case 'receive':
    case 'gas_deposit':
    case 'gas_withdraw':
    case 'gas_received': {
      // A send that was told by its transfers has received nothing, so its one outgoing transfer
      // is found second. With no transfers at all the card still appears, with an amount of 0.
      const moved = receives[0] ?? sends[0] ?? {token_id: '', amount: 0}
      return {type: 'single', category, line: cardLine(item, category === 'send' ? '-' : '+', moved, t)}
    }
    case 'swap':
    case 'bridge':
      return {type: 'swap', paid: swapLine(item, '-', sends), received: swapLine(item, '+', receives)}
    case 'buy':
      return item.buyDetails && {type: 'purchase', line: purchaseLine(item, item.buyDetails, t)}
    default: {
      // What was paid comes before what was received: one token sent and two received make three
      // lines.
      const lines = [
        ...sends.map(sent => assetLine(item, '-', sent, t)),
        ...receives.map(received => assetLine(item, '+', received, t)),
      ]
      return lines.length ? {type: 'list', lines} : undefined
    }
  }
}

/** It was paid for, and nothing is on its way yet. */
export function isPendingPurchase({id, buyDetails}: HistoryDisplayItem): boolean {
  // Either hash ends the waiting, even while the order itself still says 'pending'.
  return buyDetails?.status === 'pending' && !id && !buyDetails.receive_tx_id
}

/** A cached order whose token could not be read has an empty record in its place. */
export function boughtToken({receive_token: token}: BuyDetails): TokenItem | undefined {
  return isToken(token) ? token : undefined
}

function isToken(record: Partial<TokenItem>): record is TokenItem {
  // Only these two fields are checked; the others may still be missing.
  return Boolean(record.id && record.chain)
}

type Sign = '+' | '-' | ''

function assetLine(item: HistoryDisplayItem, sign: Sign, moved: HistoryTransfer, t: Translate, amountText?: string) {
  const asset = assetOf(item, moved)
  // `amountText` replaces the amount of a token only. NFTs are counted: 1 reads "1 NFT", while 2
  // takes the translated word.
  const text =
    asset.type === 'token'
      ? `${amountText ?? formatAmount(moved.amount)} ${symbolText(asset.token)}`
      : `${moved.amount} ${moved.amount === 1 ? 'NFT' : t('page.singleHome.sectionHeader.Nft')}`
  // No sign also means no gain, so an approval does not count as one.
  return {asset, text: sign ? `${sign} ${text}` : text, isGain: sign === '+'}
}

function cardLine(item: HistoryDisplayItem, sign: Sign, moved: HistoryTransfer, t: Translate): AssetLine {
  const {amount, price} = moved
  // Such an amount gets no worth, since multiplying it by a price would tell nothing. 1e27 reads
  // "Unlimited", but 1e9 is still a number here.
  if (amount >= UNLIMITED_ON_CARD) return assetLine(item, sign, moved, t, t('page.transactions.detail.Unlimited'))
  const line = assetLine(item, sign, moved, t)
  // An amount of 0 and NFTs have no worth either. The price is the one that came with the transfer
  // and may be undefined.
  return line.asset.type === 'token' && amount ? {...line, worth: {amount, singlePrice: price}} : line
}

/** A swap may move NFTs beside its two tokens, such as the proof of a position. */
function swapLine(item: HistoryDisplayItem, sign: '+' | '-', transfers: readonly HistoryTransfer[]): AssetLine {
  // The first transfer that is not an NFT stands for the whole side. If there is none, the line
  // has no token and an amount of 0.
  const moved = transfers.find(({token_id}) => !isNFTTokenId(token_id))
  return tokenLine(sign, moved && findHistoryToken(item.tokenDict, moved.token_id, item.chain), moved?.amount ?? 0)
}

function purchaseLine(item: HistoryDisplayItem, order: BuyDetails, t: Translate): AssetLine {
  const token = boughtToken(order)
  const paid = order.pay_usd_amount || 0
  const currency = order.pay_currency_code
  // What was delivered goes before what the order promised: 98.5 received for an order of 100
  // shows 98.5. A missing or zero transfer falls back to the order, whose amount may be a text.
  const amount = item.receives[0]?.amount || Number(order.receive_amount || 0)
  // Once something is on its way, the token leads and the payment is the note, such as "-100 USD".
  // While pending it is the other way round: the payment leads and the note tells what will come.
  if (!isPendingPurchase(item)) return {...tokenLine('+', token, amount), note: `-${paid} ${currency}`}
  return {
    asset: {type: 'token', token},
    text: `- ${formatAmount(paid)} ${currency}`,
    note: t('page.transactions.detail.WillReceive', {token: `${formatAmount(amount)} ${symbolText(token)}`}),
  }
}

function assetOf({tokenDict, chain}: HistoryDisplayItem, {token_id, amount}: HistoryTransfer): Asset {
  const record = findHistoryToken(tokenDict, token_id, chain)
  // The id alone decides the kind, so an NFT without a record is still an NFT, with `nft`
  // undefined.
  return isNFTTokenId(token_id) ? {type: 'nft', nft: record && nftOf(record, amount)} : {type: 'token', token: record}
}

/** The history keeps NFTs among its tokens, and does not always give all their fields. */
function nftOf(record: TokenItem & {collection?: unknown}, amount: number): NFTItem {
  const collection = isCollection(record.collection) ? record.collection : undefined
  const missing = {contract_id: collection?.id ?? '', contract_name: '', inner_id: '', content: ''}
  // The order matters: fields of the record replace the defaults, then the checked collection and
  // the moved amount replace those of the record.
  return {...missing, ...record, collection, amount}
}

function isCollection(value: unknown): value is NFTCollection {
  // Only the id is checked, so the name of a collection may be missing.
  return isRecord(value) && typeof value.id === 'string'
}
