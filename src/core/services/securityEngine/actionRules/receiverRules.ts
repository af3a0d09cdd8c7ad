/*
 * Turns facts about a receiving address into dangers, a warning and two reassurances. Each check
 * asks one yes-or-no question, is written once, and is bound to action kinds in the list at the
 * end. Three checks share one id between tokens and NFTs, and five have a separate id for each, so
 * a change to one of those five checks affects two rules.
 */
import type {SecurityRule} from '../SecurityRule'
import type {ReceiverFacts} from './ActionFacts'
import {rule, yesNo} from './actionRule'

const tokenContract = yesNo<ReceiverFacts>(
  'danger',
  'The receiver is a token contract',
  'The receiver is the contract of a token. What is sent there is usually lost',
  facts => facts.isTokenContract,
)
/**
 * Concerns a contract address carried over from another chain: the same address has no code here,
 * so the contract's own functions cannot move the funds.
 */
const contractElsewhere = yesNo<ReceiverFacts>(
  'danger',
  'The receiver is a contract on other chains only',
  'The receiving contract does not exist on this chain. Nobody may be able to move what is sent there',
  facts => facts.isContractElsewhere,
)
const refusedAsset = yesNo<ReceiverFacts>(
  'danger',
  'The exchange does not take the asset',
  'The exchange does not take this asset on this chain and will not credit it',
  facts => facts.refusesAsset,
)
/**
 * Separate from the check above: that one is about the asset, this one about the address. Both can
 * hold for a single transfer.
 */
const notDepositAddress = yesNo<ReceiverFacts>(
  'danger',
  'The receiver is not a deposit address',
  'The address belongs to an exchange, but it is not for deposits',
  facts => facts.isNotDepositAddress,
)
/**
 * The fact is stated the other way round, so it is negated: wasPaidBefore being false is what
 * raises the warning.
 */
const firstPayment = yesNo<ReceiverFacts>(
  'warning',
  'First transfer to the receiver',
  'No earlier transfer to this address was found on this chain',
  facts => !facts.wasPaidBefore,
)
const scam = yesNo<ReceiverFacts>(
  'danger',
  'The receiver is a scam address',
  'The address is known for scams, or imitates one that you have used',
  facts => facts.isScam,
)
/**
 * Absence from the whitelist is not held against the receiver of a transfer; only unlistedOwner
 * below treats it as a danger.
 */
const whitelisted = yesNo<ReceiverFacts>(
  'safe',
  'The receiver is on your whitelist',
  'The address is on your whitelist',
  facts => facts.isWhitelisted,
)
const ownAddress = yesNo<ReceiverFacts>(
  'safe',
  'The receiver is your own address',
  'This wallet holds the key of the address',
  facts => facts.isOwn,
)
/**
 * Reads the same fact as whitelisted, but negated and with the level danger, because ownership is
 * handed over as a whole. The narrowed type asks for this one field, so the facts of an ownership
 * transfer need not hold the rest of ReceiverFacts.
 */
const unlistedOwner = yesNo<Pick<ReceiverFacts, 'isWhitelisted'>>(
  'danger',
  'The new owner is not on your whitelist',
  'You give control of your assets to an address that is not on your whitelist',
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
