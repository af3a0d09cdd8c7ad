import {unixNow} from '@/core/foundation/unixNow'
import {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import type {ContractRequireData, ContractsByChain, SendRequireData, SpenderRequireData} from '../ActionRequireData'
import {ALIAS_ADDRESS} from '../aliasAddresses'

export const SENDER = '0xa11ce00000000000000000000000000000000001'
export const FRIEND = '0xb0b0000000000000000000000000000000000002'
export const STRANGER = '0xe7e0000000000000000000000000000000000003'
/** Another address of the sender's wallet. */
export const SECOND_ADDRESS = '0xa11ce00000000000000000000000000000000004'
export const EXCHANGE_CONTRACT = '0xde70000000000000000000000000000000000005'
export const MULTISIG = '0x5afe000000000000000000000000000000000006'
/** One of Ferno's own. */
export const [FERNO_ADDRESS = ''] = Object.keys(ALIAS_ADDRESS)

/** Seconds since the epoch; a negative number of days lies in the past. */
export function inDays(days: number): number {
  return unixNow() + days * 86_400
}

export const PROTOCOL = {name: 'Play Exchange', logo_url: ''}

/** Somebody whom the sender has paid before. */
export const KNOWN_RECEIVER: SendRequireData = {
  eoa: {id: FRIEND, bornAt: inDays(-400)},
  cex: null,
  contract: null,
  usd_value: 1520.5,
  protocol: null,
  hasTransfer: true,
  usedChains: [{id: 'eth'}],
  isTokenContract: false,
  name: null,
  onTransferWhitelist: false,
  whitelistEnable: true,
  receiverIsSpoofing: false,
  isDanger: false,
  hasReceiverPrivateKeyInWallet: false,
  hasReceiverMnemonicInWallet: false,
}

const WELL_KNOWN = {protocol: PROTOCOL, bornAt: inDays(-900), rank: 12, hasInteraction: true, isDanger: false}

export const KNOWN_CONTRACT: ContractRequireData = {...WELL_KNOWN, id: EXCHANGE_CONTRACT}
export const KNOWN_SPENDER: SpenderRequireData = {...WELL_KNOWN, isEOA: false, riskExposure: 48_000_000}

export const MULTISIG_CONTRACTS: ContractsByChain = {
  eth: {multisig: {id: MULTISIG, name: 'Safe', logo_url: ''}, create_at: inDays(-200)},
}

const rawTx = {chainId: 1, from: SENDER, to: FRIEND, nonce: '0x7', gasPrice: '0x4a817c800'}

/** Waits at 20 Gwei. */
export const PENDING_GROUP = new TransactionGroup({
  txs: [{address: SENDER, chainId: 1, nonce: 7, rawTx, createdAt: Date.now(), isPending: true}],
})
