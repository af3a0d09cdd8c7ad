import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {getTimeSpan} from '@/core/foundation/format/time'
import {unixNow} from '@/core/foundation/unixNow'
import {
  type Fact,
  type ReceiverFacts,
  type SpenderFacts,
  UNANSWERED,
} from '@/core/securityEngine/actionRules/ActionFacts'
import type {ActionRequireData, LookedUp, Lookup} from '../ActionRequireData'

/** What is known about the parties of one action, and where it happens. */
export interface Parties {
  requireData: ActionRequireData
  chainId: ChainServerId
  /** Nothing has a price there, so values say nothing. */
  isTestnet: boolean
}

/** The value, unless the record lacks it or one of the look-ups behind it failed. */
export function fact<Value>(value: Value | undefined, {unanswered = []}: LookedUp, ...sources: Lookup[]): Fact<Value> {
  return value === undefined || sources.some(lookup => unanswered.includes(lookup)) ? UNANSWERED : value
}

export function receiverFacts({requireData: receiver, chainId}: Parties): ReceiverFacts {
  const {cex, contract} = receiver
  const described = (value: boolean, ...more: Lookup[]) => fact(value, receiver, 'description', ...more)
  // The description ends at its first failure, so an exchange's silence also leaves a contract unexamined.
  const isTokenContract = contract
    ? fact(receiver.isTokenContract, receiver, 'depositSupport', 'isTokenContract')
    : described(false)
  return {
    isTokenContract,
    isContractElsewhere: described(contract ? !contract[chainId] : false),
    isNotDepositAddress: described(cex ? !cex.isDeposit : false),
    refusesAsset: described(cex ? !cex.supportToken : false, 'depositSupport'),
    isScam: receiver.receiverIsSpoofing || receiver.isDanger || described(false, 'spoofing'),
    wasPaidBefore: Boolean(receiver.hasTransfer),
    isWhitelisted: Boolean(receiver.whitelistEnable && receiver.onTransferWhitelist),
    isOwn: Boolean(receiver.hasReceiverMnemonicInWallet || receiver.hasReceiverPrivateKeyInWallet),
  }
}

export function spenderFacts(address: string, {requireData: spender, chainId, isTestnet}: Parties): SpenderFacts {
  const {isEOA, bornAt} = spender
  const days = isEOA || !bornAt ? null : getTimeSpan(Math.max(unixNow() - bornAt, 0)).d
  return {
    spender: {address: address.toLowerCase(), chainId},
    isEOA: fact(isEOA, spender, 'description'),
    daysSinceDeployment: fact(days, spender, 'description'),
    trustValue: isTestnet ? null : fact(spender.riskExposure, spender, 'trustValue'),
    isFlagged: fact(spender.isDanger, spender, 'description'),
  }
}
