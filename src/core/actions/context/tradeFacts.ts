import {BigNumber} from 'bignumber.js'
import type {NFTListing} from '@/core/foundation/api/records/actions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isSameAddress} from '@/core/foundation/format/address'
import type {
  AssetFacts,
  CallFacts,
  ListingFacts,
  OfferFacts,
  PayoutFacts,
  TradeFacts,
} from '@/core/services/securityEngine/actionRules/ActionFacts'
import type {AssetOrderAction} from '../ParsedActionData'
import type {Parties} from './partyFacts'

/** US dollars. Thieves list other people's NFTs for the smallest unit of a coin. */
const SMALLEST_REAL_PRICE = 0.01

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
  trade: Payout & {receiveToken: TokenItem; usdValuePercentage: number | null},
  parties: TradeParties,
): Promise<TradeFacts> {
  const change = parties.isTestnet ? null : trade.usdValuePercentage
  return {
    ...(await payoutFacts(trade, parties)),
    received: assetFacts(trade.receiveToken),
    valueLoss: change === null ? null : -change,
  }
}

export async function listingFacts(listing: NFTListing, parties: TradeParties): Promise<ListingFacts> {
  return {
    ...(await payoutFacts(listing, parties)),
    received: assetFacts(listing.receive_token),
    hasSpecificBuyer: Boolean(listing.takers?.length),
    isGiveaway: isDust(listing.receive_token),
  }
}

/** An order has one result for all that it asks, so fakes and suspected scams count as nothing. */
export async function assetOrderFacts(order: AssetOrderAction, parties: TradeParties): Promise<OfferFacts> {
  const asksForToken = order.receiveTokenList.some(token => isGenuine(token) && !isDust(token))
  const asksForNFT = order.receiveNFTList.some(({collection}) => isGenuine(collection))
  return {
    ...(await payoutFacts(order, parties)),
    hasSpecificBuyer: order.takers.length > 0,
    isGiveaway: !asksForToken && !asksForNFT,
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

/** Of a token without a price only "none at all" can be told. */
function isDust({amount, price}: TokenItem): boolean {
  return !amount || (price > 0 && new BigNumber(amount).times(price).lt(SMALLEST_REAL_PRICE))
}
