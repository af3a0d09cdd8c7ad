import type {ContractEntry} from '../SecurityRule'

/** In place of a fact whose look-up failed. A rule that needs it reports an error. */
export const UNANSWERED = 'unanswered'

export type Fact<Value> = Value | typeof UNANSWERED

/** Who receives a token or an NFT. */
export interface ReceiverFacts {
  isTokenContract: Fact<boolean>
  /** It is a contract, but only on other chains. */
  isContractElsewhere: Fact<boolean>
  /** It belongs to an exchange, which does not credit what is sent there. */
  isNotDepositAddress: Fact<boolean>
  /** It belongs to an exchange that does not take the asset. */
  refusesAsset: Fact<boolean>
  isScam: Fact<boolean>
  /** False also when nobody could tell. */
  wasPaidBefore: boolean
  isWhitelisted: boolean
  /** The wallet holds its key. */
  isOwn: boolean
}

/** Who may take assets from now on. */
export interface SpenderFacts {
  spender: ContractEntry
  isEOA: Fact<boolean>
  /** Null for an ordinary address, and when the server does not know. */
  daysSinceDeployment: Fact<number | null>
  /** US dollars that people have spent through it. */
  trustValue: Fact<number | null>
  isFlagged: Fact<boolean>
}

export interface CallFacts {
  /** Typed data need not name one. */
  contract: ContractEntry | null
}

/** What the server could not explain. */
export interface UnexplainedFacts extends CallFacts {
  /** It lets somebody take assets from now on, and is not the wallet's own. */
  isGrant: boolean
}

/** Who gets what a call or an order pays out. */
export interface PayoutFacts extends CallFacts {
  /** "imported" is another address of this wallet. */
  receiver: 'sender' | 'imported' | 'stranger'
}

export interface AssetFacts {
  /** It imitates a known token or collection. */
  isFake: boolean
  isSuspicious: boolean
}

export interface TradeFacts extends PayoutFacts {
  received: AssetFacts
  /** A fraction of the value that is paid; negative for a gain, null when it cannot be told. */
  valueLoss: number | null
}

export interface SlippageFacts {
  /** The fraction by which the guaranteed amount lies below the expected one. */
  slippage: number | null
}

/** An offer to give assets away for others. */
export interface OfferFacts extends PayoutFacts {
  hasSpecificBuyer: boolean
  /** What it asks in return is worth nothing, or next to nothing. */
  isGiveaway: boolean
}

export interface ListingFacts extends OfferFacts {
  received: AssetFacts
}

/** One key for each kind of action that has rules. */
export interface ActionFacts {
  /** The site that asks for the signature of a message. */
  site: {url: string}

  send: ReceiverFacts
  sendNFT: ReceiverFacts
  transferOwner: Pick<ReceiverFacts, 'isWhitelisted'>

  approveToken: SpenderFacts
  approveNFT: SpenderFacts
  approveNFTCollection: SpenderFacts
  permit: SpenderFacts
  permit2: SpenderFacts
  batchPermit2: SpenderFacts
  revokeToken: {gasUsed: number | null}

  swap: TradeFacts & SlippageFacts
  crossToken: TradeFacts
  crossSwapToken: TradeFacts
  wrapToken: PayoutFacts & SlippageFacts
  unWrapToken: PayoutFacts & SlippageFacts
  multiSwap: PayoutFacts
  swapLimitPay: PayoutFacts

  swapTokenOrder: TradeFacts
  assetOrder: OfferFacts
  buyNFT: PayoutFacts & {received: AssetFacts}
  sellNFT: ListingFacts
  batchSellNFT: ListingFacts

  common: PayoutFacts
  /** A transaction. */
  contractCall: UnexplainedFacts & {isFlagged: Fact<boolean>}
  /** Typed data. */
  typedContractCall: UnexplainedFacts
}
