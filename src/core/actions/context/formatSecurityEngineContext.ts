/*
 * Turns one explained action, with the facts gathered about it, into the record on which the
 * security rules are run. The kind of the action picks one entry of a table, and that entry hands
 * the shared context to the helpers for receivers, spenders, payouts, trades or listings. Facts
 * whose look-up failed come back from those helpers as unanswered, which is not the same as a
 * "no". A site, if there is one to judge, is added beside the facts of the action.
 */
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import type {SecurityFacts} from '@/core/securityEngine/SecurityRule'
import type {ActionRequireData} from '../ActionRequireData'
import {byKind, type KindTable} from '../byKind'
import type {ParsedActionData, WrapAction} from '../ParsedActionData'
import type {SignatureType} from '../parse/ActionParseInput'
import type {WalletProvider} from '../requiredData/ActionFetchContext'
import {fact, receiverFacts, spenderFacts} from './partyFacts'
import {
  assetFacts,
  assetOrderFacts,
  callFacts,
  listingFacts,
  payoutFacts,
  type TradeParties,
  tradeFacts,
} from './tradeFacts'

interface EngineContextInput {
  type: SignatureType
  actionData: ParsedActionData
  /** Null for a text, which is judged by its site alone. */
  requireData: ActionRequireData | null
  chainId: ChainServerId
  isTestnet: boolean
  /**
   * Asked when a payout goes to somebody other than the sender, to tell an address of the wallet
   * from a stranger's.
   */
  provider: Pick<WalletProvider, 'hasAddress'>
  /** The site that asks for the signature of a message. */
  origin?: string
  /** A call or message of somebody else's that lets somebody take assets later, whatever the server makes of it. */
  isGrant?: boolean
}

interface ActionParties extends TradeParties {
  type: SignatureType
  /**
   * Reaches the rules through contractCall alone, so an action of an explained kind is not judged
   * by it.
   */
  isGrant: boolean
}

/** For a kind that no rule judges. */
const noFacts = () => ({})

/**
 * Each entry returns its facts under its own kind as the key, because the key decides which rules
 * run. Entries that must ask the wallet about a receiver are asynchronous, the others return at
 * once.
 */
const FACTS: KindTable<ActionParties, SecurityFacts | Promise<SecurityFacts>> = {
  send: (_, parties) => ({send: receiverFacts(parties)}),
  sendNFT: (_, parties) => ({sendNFT: receiverFacts(parties)}),
  transferOwner: (_, {requireData}) => ({
    transferOwner: {isWhitelisted: Boolean(requireData.receiver?.onTransferWhitelist)},
  }),

  approveToken: ({spender}, parties) => ({approveToken: spenderFacts(spender, parties)}),
  approveNFT: ({spender}, parties) => ({approveNFT: spenderFacts(spender, parties)}),
  approveNFTCollection: ({spender}, parties) => ({approveNFTCollection: spenderFacts(spender, parties)}),
  permit: ({spender}, parties) => ({permit: spenderFacts(spender, parties)}),
  permit2: ({spender}, parties) => ({permit2: spenderFacts(spender, parties)}),
  batchPermit2: ({spender}, parties) => ({batchPermit2: spenderFacts(spender, parties)}),
  // Only a transaction pays for gas.
  revokeToken: ({gasUsed = null}, {type}) => ({revokeToken: {gasUsed: type === 'transaction' ? gasUsed : null}}),
  revokeNFT: noFacts,
  revokeNFTCollection: noFacts,
  revokePermit: noFacts,
  revokePermit2: noFacts,
  permit2BatchRevokeToken: noFacts,

  // The loss is the server's percentage with its sign turned, so -0.05 becomes a loss of 0.05. On
  // a testnet it is null.
  swap: async (swap, parties) => ({
    swap: {...(await tradeFacts(swap, parties)), slippage: swap.slippageTolerance},
  }),
  crossToken: async (trade, parties) => ({crossToken: await tradeFacts(trade, parties)}),
  crossSwapToken: async (trade, parties) => ({crossSwapToken: await tradeFacts(trade, parties)}),
  wrapToken: async (wrap, parties) => ({wrapToken: await wrapFacts(wrap, parties)}),
  unWrapToken: async (wrap, parties) => ({unWrapToken: await wrapFacts(wrap, parties)}),
  multiSwap: async (trade, parties) => ({multiSwap: await payoutFacts(trade, parties)}),
  swapLimitPay: async (trade, parties) => ({swapLimitPay: await payoutFacts(trade, parties)}),

  swapTokenOrder: async (order, parties) => ({swapTokenOrder: await tradeFacts(order, parties)}),
  assetOrder: async (order, parties) => ({assetOrder: await assetOrderFacts(order, parties)}),
  buyNFT: async (order, parties) => ({
    buyNFT: {...(await payoutFacts(order, parties)), received: assetFacts(order.receive_nft.collection)},
  }),
  // The one NFT goes in as a list, so both kinds of listing share one estimate. Floors worth 100
  // dollars make any price below 10 a giveaway.
  sellNFT: async (listing, parties) => ({sellNFT: await listingFacts([listing.pay_nft], listing, parties)}),
  batchSellNFT: async (listing, parties) => ({
    batchSellNFT: await listingFacts(listing.pay_nft_list, listing, parties),
  }),

  cancelTx: noFacts,
  deployContract: noFacts,
  createKey: noFacts,
  verifyAddress: noFacts,

  pushMultiSig: noFacts,
  signMultiSig: noFacts,
  coboSafeCreate: noFacts,
  coboSafeModificationDelegatedAddress: noFacts,
  coboSafeModificationRole: noFacts,
  coboSafeModificationTokenApproval: noFacts,

  // The payout is compared with the address that the action itself names as its origin, in place
  // of the sender of the request.
  common: async (action, parties) => ({common: await payoutFacts(action, {...parties, sender: action.from})}),
  contractCall: (_, parties) => {
    const {type, requireData, isGrant} = parties
    const facts = {...callFacts(parties), isGrant}
    if (type === 'typed_data') return {typedContractCall: facts}
    // Stays unanswered if the description of the contract failed or lacks the flag. Typed data
    // returns above without this fact.
    return {contractCall: {...facts, isFlagged: fact(requireData.isDanger, requireData, 'description')}}
  },
}

/** The facts that the security engine judges. Their keys decide which rules run. */
export async function formatSecurityEngineContext(input: EngineContextInput): Promise<SecurityFacts> {
  const {type, actionData, requireData, chainId, isTestnet, provider, origin, isGrant = false} = input
  const site = origin && origin !== INTERNAL_REQUEST_ORIGIN ? {site: {url: origin}} : {}
  if (!requireData) return site
  // The sender among the gathered facts goes first, and the one of the parsed action fills in
  // where they name none.
  const sender = requireData.sender ?? actionData.sender
  const hasAddress = (address: string) => provider.hasAddress(address)
  const context = {type, requireData, chainId, isTestnet, sender, hasAddress, isGrant}
  // An entry may return a record or a promise of one, and awaiting handles both.
  return {...site, ...(await byKind(FACTS, actionData, context))}
}

async function wrapFacts(wrap: WrapAction, parties: TradeParties) {
  return {...(await payoutFacts(wrap, parties)), slippage: wrap.slippageTolerance}
}
