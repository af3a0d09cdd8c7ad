import type {NFTListing} from '@/core/foundation/api/records/actions'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isSameAddress} from '@/core/foundation/format/address'
import type {
  AssetFacts,
  CallFacts,
  ListingFacts,
  OfferFacts,
  PayoutFacts,
  TradeFacts,
} from '@/core/securityEngine/actionRules/ActionFacts'
import type {AssetOrderAction} from '../ParsedActionData'
import type {Parties} from './partyFacts'

/** US dollars. Thieves list other people's NFTs for the smallest unit of a coin. */
const SMALLEST_REAL_PRICE = 0.01
/** Of what the listed assets are known to be worth. */
const SMALLEST_REAL_SHARE = 0.1

export interface TradeParties extends Parties {
  sender: string | undefined
  hasAddress(address: string): Promise<boolean>
}

interface Payout {
  receiver?: string | null
}

export function callFacts({requireData: {id}, chainId}: Parties): CallFacts {
  return {contract: id ? {address: id.toLowerCase(), chainId} : null}
}

export async function payoutFacts({receiver}: Payout, parties: TradeParties): Promise<PayoutFacts> {
  if (!receiver || isSameAddress(receiver, parties.sender)) return {...callFacts(parties), receiver: 'sender'}
  return {...callFacts(parties), receiver: (await parties.hasAddress(receiver)) ? 'imported' : 'stranger'}
}

export async function tradeFacts(
  trade: Payout & {receiveToken: TokenItem; usdValuePercentage: number},
  parties: TradeParties,
): Promise<TradeFacts> {
  return {
    ...(await payoutFacts(trade, parties)),
    received: assetFacts(trade.receiveToken),
    valueLoss: parties.isTestnet ? null : -trade.usdValuePercentage,
  }
}

export async function listingFacts(nfts: NFTItem[], listing: NFTListing, parties: TradeParties): Promise<ListingFacts> {
  return {
    ...(await payoutFacts(listing, parties)),
    received: assetFacts(listing.receive_token),
    hasSpecificBuyer: Boolean(listing.takers?.length),
    isGiveaway: asksTooLittle([listing.receive_token], worthOf([], nfts), parties),
  }
}

/** An order has one result for all that it asks, so fakes and suspected scams count as nothing. */
export async function assetOrderFacts(order: AssetOrderAction, parties: TradeParties): Promise<OfferFacts> {
  const listed = worthOf(order.payTokenList, order.payNFTList)
  const asksForNFT = order.receiveNFTList.some(({collection}) => isGenuine(collection))
  return {
    ...(await payoutFacts(order, parties)),
    hasSpecificBuyer: Boolean(order.takers?.length),
    isGiveaway: !asksForNFT && asksTooLittle(order.receiveTokenList.filter(isGenuine), listed, parties),
  }
}

type Asset = {is_verified?: boolean; is_suspicious?: boolean} | null | undefined

/** As on the labels of tokens and collections, a fake is not also called suspicious. */
export function assetFacts(asset: Asset): AssetFacts {
  const isFake = asset?.is_verified === false
  return {isFake, isSuspicious: !isFake && Boolean(asset?.is_suspicious)}
}

function isGenuine(asset: Asset): boolean {
  const {isFake, isSuspicious} = assetFacts(asset)
  return !isFake && !isSuspicious
}

/** A token without a price counts as nothing, because a thief can mint any amount of one. */
function asksTooLittle(asked: TokenItem[], listedWorth: number, {isTestnet}: Parties): boolean {
  if (isTestnet) return asked.every(({amount}) => !amount)
  return worthOf(asked) < Math.max(SMALLEST_REAL_PRICE, listedWorth * SMALLEST_REAL_SHARE)
}

/** An estimate in US dollars, of those assets whose price is known. */
function worthOf(tokens: TokenItem[], nfts: NFTItem[] = []): number {
  const values = [...tokens.map(({amount, price}) => amount * price), ...nfts.map(floorWorthOf)]
  return values.reduce((sum, value) => sum + (value || 0), 0)
}

function floorWorthOf({collection, amount}: NFTItem): number {
  return (collection?.floor_price ?? 0) * (collection?.floor_price_token?.price ?? 0) * (amount || 1)
}
