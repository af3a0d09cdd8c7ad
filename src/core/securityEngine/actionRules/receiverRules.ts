/*
 * Builds the rules about who receives a token, an NFT or the ownership of a contract. Each check
 * reads one ready-made fact and yields its level on a yes. Sending tokens and sending NFTs use the
 * same checks, some under a shared id and some under an id for each kind, which decides whether a
 * person switches them together or apart.
 */
import type {SecurityRule} from '../SecurityRule'
import type {ReceiverFacts} from './ActionFacts'
import {rule, yesNo} from './actionRule'

const tokenContract = yesNo<ReceiverFacts>(
  'danger',
  'page.securityEngine.rules.receiverIsToken',
  'page.securityEngine.rules.receiverIsTokenRisk',
  facts => facts.isTokenContract,
)
const contractElsewhere = yesNo<ReceiverFacts>(
  'danger',
  'page.securityEngine.rules.receiverIsElsewhere',
  'page.securityEngine.rules.receiverIsElsewhereRisk',
  facts => facts.isContractElsewhere,
)
const refusedAsset = yesNo<ReceiverFacts>(
  'danger',
  'page.securityEngine.rules.exchangeRefuses',
  'page.securityEngine.rules.exchangeRefusesRisk',
  facts => facts.refusesAsset,
)
const notDepositAddress = yesNo<ReceiverFacts>(
  'danger',
  'page.securityEngine.rules.notForDeposits',
  'page.securityEngine.rules.notForDepositsRisk',
  facts => facts.isNotDepositAddress,
)
/**
 * Warns also when the history could not be told, because wasPaidBefore is false then too. The
 * negation needs a plain boolean: with a Fact, the text UNANSWERED would count as true and turn a
 * failed look-up into a quiet no.
 */
const firstPayment = yesNo<ReceiverFacts>(
  'warning',
  'page.securityEngine.rules.firstTransfer',
  'page.securityEngine.rules.firstTransferRisk',
  facts => !facts.wasPaidBefore,
)
const scam = yesNo<ReceiverFacts>(
  'danger',
  'page.securityEngine.rules.receiverIsScam',
  'page.securityEngine.rules.receiverIsScamRisk',
  facts => facts.isScam,
)
/**
 * Reads a fact that was settled beforehand, not the userData that is passed to each check.
 */
const whitelisted = yesNo<ReceiverFacts>(
  'safe',
  'page.securityEngine.rules.receiverIsListed',
  'page.securityEngine.rules.addressIsListed',
  facts => facts.isWhitelisted,
)
const ownAddress = yesNo<ReceiverFacts>(
  'safe',
  'page.securityEngine.rules.receiverIsOwn',
  'page.securityEngine.rules.keyIsHere',
  facts => facts.isOwn,
)
/**
 * Turns the question round: a payment to an unlisted address is no finding by itself, but handing
 * a contract to one is a danger. The narrow type matches transferOwner, whose facts hold
 * isWhitelisted alone.
 */
const unlistedOwner = yesNo<Pick<ReceiverFacts, 'isWhitelisted'>>(
  'danger',
  'page.securityEngine.rules.ownerIsUnlisted',
  'page.securityEngine.rules.ownerIsUnlistedRisk',
  facts => !facts.isWhitelisted,
)

/** Who receives a token, an NFT or the ownership of a contract. */
export const receiverRules: readonly SecurityRule[] = [
  rule('1016', ['send', 'sendNFT'], tokenContract),
  rule('1142', ['send', 'sendNFT'], ownAddress),
  rule('1143', ['send', 'sendNFT'], scam),

  rule('1018', ['send'], firstPayment),
  rule('1019', ['send'], contractElsewhere),
  rule('1020', ['send'], refusedAsset),
  rule('1021', ['send'], notDepositAddress),
  rule('1033', ['send'], whitelisted),

  rule('1036', ['sendNFT'], firstPayment),
  rule('1037', ['sendNFT'], contractElsewhere),
  rule('1038', ['sendNFT'], refusedAsset),
  rule('1039', ['sendNFT'], notDepositAddress),
  rule('1042', ['sendNFT'], whitelisted),

  rule('1151', ['transferOwner'], unlistedOwner),
]
