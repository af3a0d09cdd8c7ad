import type {BigNumber} from 'bignumber.js'
import type {ApiTx, GasLevel, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {isSameAddress} from '@/core/foundation/format/address'
import {checkGasAndNonce, type GasNonceCheckIssue} from '../checkGasAndNonce'
import {convertLegacyTo1559, feeFields, type GasChange} from '../fees'
import type {TxParams} from '../normalizeTxParams'
import {isReplacement} from '../startingGas'
import {toQuantity} from '../units'

/** A transaction under approval, with what the wallet recommends and what the person chose. Quantities are 0x-hex. */
export interface TxDraft {
  /** As it was asked for, with the person's edits of the call. Its gas, fee and nonce are only wishes. */
  request: TxParams
  chain: Chain
  is1559: boolean
  /** Wei. */
  nativeTokenBalance: string
  /** Dollars for the chain's coin by its record; 0 when that could not be read. The simulation names a price too. */
  coinPrice: number

  gasList: GasLevel[]
  selectedGas: GasChange

  nonce: string
  recommendNonce: string
  /** So many of the sender's transactions the chain had mined. What the wallet has under way comes on top. */
  mined: number
  /** Lower than the recommended one if the simulation says so. A nonce far beyond it is warned of. */
  expectedNonce: string
  nonceChanged: boolean

  /** Both limits are "" until the transaction was estimated. */
  gasLimit: string
  recommendGasLimit: string
  recommendGasLimitRatio: number
  gasUsed: number
  manuallyChangeGasLimit: boolean
}

export type DraftTx = ApiTx & {chainId: ChainId; nonce: string; gas: string}

/** Whether the nonce is the wallet's to pick. A transfer to oneself with a nonce is how dapps cancel. */
export function updatesNonce({request, nonceChanged}: Pick<TxDraft, 'request' | 'nonceChanged'>): boolean {
  const isToSelf = Boolean(request.nonce) && isSameAddress(request.from, request.to)
  return !(isReplacement(request) || isToSelf || nonceChanged)
}

/** Dollars for the coin that pays the gas. The higher answer counts: a wrong one must not make the gas look cheap. */
export function gasCoinPrice(draft: TxDraft | undefined, preExec: PreExecResult | undefined): number {
  return Math.max(draft?.coinPrice ?? 0, preExec?.native_token.price ?? 0)
}

/** What is signed. */
export function finalTx(draft: TxDraft): DraftTx {
  return {...callOf(draft), ...feeFields(draft.selectedGas, draft.is1559)}
}

/** With a plain gas price on every chain, as the checks for free gas, the gas account and the L1 fee take it. */
export function pricedTx(draft: TxDraft): DraftTx {
  return {...callOf(draft), gasPrice: toQuantity(draft.selectedGas.price)}
}

/** For the remote API to pre-execute and parse. It is not held to a gas limit that the wallet only proposed. */
export function workingTx(draft: TxDraft): ApiTx {
  const {request, gasLimit, manuallyChangeGasLimit, is1559} = draft
  const gas = manuallyChangeGasLimit ? gasLimit : request.gas || ''
  const tx = {...pricedTx(draft), gas, value: request.value || '0x0'}
  return is1559 ? convertLegacyTo1559(tx) : tx
}

function callOf({request, chain, nonce, gasLimit}: TxDraft): DraftTx {
  const {from, to, value, data} = request
  return {chainId: chain.id, data: data || '0x', from, gas: gasLimit, nonce, to, value}
}

export function checkDraft(draft: TxDraft, gasExplainResponse: {maxGasCostAmount: BigNumber}): GasNonceCheckIssue[] {
  const {request} = draft
  const {isCancel, isSpeedUp} = request
  return checkGasAndNonce({...draft, tx: request, isCancel, isSpeedUp, gasExplainResponse})
}
