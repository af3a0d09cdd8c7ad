/** The gas of a transfer of a chain's own coin, and what Max keeps back for it. */

import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {customTestnetService} from '@/core/container'
import type {ApiTx, GasLevel} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {
  CAN_NOT_SPECIFY_INTRINSIC_GAS_CHAINS,
  DEFAULT_GAS_LIMIT_RATIO,
  MINIMUM_GAS_LIMIT,
} from '@/core/foundation/config/gasConstants'
import {canEstimateL1Fee, readL1Fee} from '@/core/gas/explainGas'
import {toQuantity} from '@/core/gas/units'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {reportError} from '@/platform/crashReports'

/** A rollup's fee for Ethereum moves until the transaction is mined. */
const ROLLUP_MARGIN = 1.1

export interface Parties {
  account: KeyringAccount
  chain: Chain
  to: string
}

/** What an amount leaves for gas. The transaction must pay no more, so it is sent with these. */
export interface GasReserve {
  /** Wei for a unit of gas. */
  gasPrice: number
  gasLimit: number
}

/** What the gas of a transfer depends on besides its amount. */
type RecipientGas = {kind: 'plain'; gasLimit: number} | {kind: 'contract' | 'unknown'}

export function fetchGasList(parties: Parties): Promise<GasLevel[]> {
  const {account, chain} = parties
  if (chain.isTestnet) return customTestnetService.getGasMarket({chainId: chain.id})
  return gasMarketV2({chain, tx: emptyTransfer(parties)}, account)
}

/** The gas limit that the transfer carries. Without one the approval works it out. */
export async function transferGasLimit(
  parties: Parties,
  value: string,
  recipient: RecipientGas,
  reserve?: GasReserve,
): Promise<number | undefined> {
  if (recipient.kind === 'plain') return reserve?.gasLimit ?? recipient.gasLimit
  if (recipient.kind === 'contract') return reserve && reservedIfEnough(parties, value, reserve)
  return CAN_NOT_SPECIFY_INTRINSIC_GAS_CHAINS.includes(parties.chain.enum) ? undefined : MINIMUM_GAS_LIMIT
}

/** The approval's own limit may cost more than Max has left. A limit that is too low would burn its gas for nothing. */
async function reservedIfEnough(parties: Parties, value: string, {gasLimit}: GasReserve) {
  const needed = await estimateGas(parties, value)
  return needed !== undefined && needed <= gasLimit ? gasLimit : undefined
}

export async function readRecipientGas(parties: Parties): Promise<RecipientGas> {
  const kind = await recipientKind(parties)
  return kind === 'plain' ? {kind, gasLimit: await plainGasLimit(parties)} : {kind}
}

/** The units of gas to keep back. A contract, such as a Safe, runs code when it is paid. */
export async function estimateSendGas(parties: Parties): Promise<number> {
  // A payment of nothing may skip work, such as storing a balance.
  return (await recipientKind(parties)) === 'contract' ? estimateWithRoom(parties, '0x1') : plainGasLimit(parties)
}

/** Whole coins that can be sent of a balance in wei, with the gas paid at this price. */
export async function computeMaxAmount(
  parties: Parties,
  {rawBalance, decimals, gasPrice}: {rawBalance: string; decimals: number; gasPrice: number},
): Promise<{amount: string; reserve?: GasReserve}> {
  const reserve = {gasPrice: Math.ceil(gasPrice), gasLimit: await estimateSendGas(parties)}
  const rest = new BigNumber(rawBalance).minus(await costOf(reserve, parties, rawBalance))
  return rest.lt(0) ? {amount: '0'} : {amount: rest.shiftedBy(-decimals).toFixed(), reserve}
}

async function costOf({gasPrice, gasLimit}: GasReserve, parties: Parties, value: string): Promise<BigNumber> {
  const {account, chain} = parties
  const fee = new BigNumber(gasPrice).times(gasLimit)
  if (!canEstimateL1Fee(chain)) return fee
  const tx = {...emptyTransfer(parties), value, gas: toQuantity(MINIMUM_GAS_LIMIT), gasPrice: toQuantity(gasPrice)}
  const withL1Fee = fee.plus(await readL1Fee(chain, tx, account))
  return withL1Fee.times(ROLLUP_MARGIN).integerValue(BigNumber.ROUND_CEIL)
}

/** On a custom network the approval always takes the node's estimate, with room. */
async function plainGasLimit(parties: Parties): Promise<number> {
  const {needEstimateGas, isTestnet} = parties.chain
  return needEstimateGas || isTestnet ? estimateWithRoom(parties, '0x0') : MINIMUM_GAS_LIMIT
}

async function estimateWithRoom(parties: Parties, value: string): Promise<number> {
  const estimate = (await estimateGas(parties, value)) ?? MINIMUM_GAS_LIMIT
  return Math.round(estimate * DEFAULT_GAS_LIMIT_RATIO)
}

async function estimateGas(parties: Parties, value: string): Promise<number | undefined> {
  const call = {from: parties.account.address, to: parties.to, gasPrice: '0x0', value}
  return Number(await askNode(parties, 'eth_estimateGas', [call])) || undefined
}

async function recipientKind(parties: Parties): Promise<'plain' | 'contract' | 'unknown'> {
  const code = await askNode(parties, 'eth_getCode', [parties.to, 'latest'])
  if (code === undefined) return 'unknown'
  return code === '0x' || code === '0x0' ? 'plain' : 'contract'
}

/** Nothing when the node fails: the transfer is simulated later in any case. */
function askNode({account, chain}: Parties, method: string, params: unknown[]) {
  return requestETHRpc<string | null>({method, params}, chain.serverId, account).catch(error => void reportError(error))
}

function emptyTransfer({account, chain, to}: Parties): ApiTx {
  return {chainId: chain.id, from: account.address, to, value: '0x0', data: '0x'}
}
