/** What the unseen review of a direct submit tells the form that stands in for it. Forms only read these. */

import {atom, useAtomValue} from 'jotai'
import type {ReactNode} from 'react'
import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {sharedFlag, useRaisedWhile} from '@/core/foundation/sharedFlag'
import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'
import type {GasPayment} from '../footer/GasPayment'

/** By the name of a level: "slow", "normal" and "fast". */
type ByLevel<Value> = Partial<Record<string, Value>>

export interface MiniApprovalGasState {
  /** An answer that signing depends on is still to come. */
  loading: boolean
  gasList: readonly GasLevel[]
  selectedGas: GasLevel
  /** The custom level counts only once it has a price. */
  externalPanelSelection: (level: GasLevel) => void
  /** Opens the sheet for a custom price. */
  handleClickEdit: () => void
  changedCustomGas: boolean
  /** The person has confirmed: level and payer stay as they are. */
  isDisabledGasPopup: boolean
  /** To be called at the press: nothing but the person changes level and payer any more. */
  keep: () => void

  gasMethod: GasMethod
  onChangeGasMethod: (method: GasMethod) => void

  /** In dollars, or in coins where the coin has no price. */
  gasCostUsdStr: string
  gasUsdList: ByLevel<string>
  gasIsNotEnough: ByLevel<boolean>
  /** Absent until the gas account has answered, and when it failed to. */
  gasAccountCost: GasAccountCheck['gas_account_cost'] | undefined
  gasAccountIsNotEnough: ByLevel<[cannotPay: boolean, costText: string]>

  /** Nothing can be signed with the level and payer that are chosen. */
  disabledProcess: boolean
  /** The person should look at who pays. */
  showGasLevelPopup: boolean
}

/** Empty until it is known who pays for the prepared batch, and again as soon as that is replaced. */
export const miniApprovalGasAtom = atom<MiniApprovalGasState | undefined>(undefined)

/** The offer of free gas, or why nobody can pay. It belongs under the form's gas line. */
export const gasRelativeComponentAtom = atom<ReactNode>(null)

/** The balance, the nonce or the gas prices could not be read. */
export const directSubmitInnerErrorAtom = atom(false)

const hasNoEstimateAtom = sharedFlag()

/** No cost will come for the form's values as they are. */
export const isGasUnknownAtom = atom(get => get(directSubmitInnerErrorAtom) || get(hasNoEstimateAtom))

/** Nobody can agree to the cost yet. Each request that this waits for has a deadline. */
export const awaitsGasCostAtom = atom(get => get(miniApprovalGasAtom)?.loading ?? !get(isGasUnknownAtom))

const canDirectSignAtom = atom(get => !get(miniApprovalGasAtom)?.showGasLevelPopup)

const canProcessAtom = atom(
  get => !get(miniApprovalGasAtom)?.disabledProcess && get(canDirectSignAtom) && !get(directSubmitInnerErrorAtom),
)

/** The balance is short or a sponsor has an offer, and nobody stands ready. Or the chosen gas account cannot pay. */
export function isPayerInDoubt({showGasLess, useGasLess, gasMethod, canGotoUseGasAccount}: GasPayment): boolean {
  return !canGotoUseGasAccount && (gasMethod === 'gasAccount' || (showGasLess && !useGasLess))
}

/** For a batch that could not be built or simulated. It can still be confirmed: the full approval may take over. */
export function useTellNoEstimate(hasFailed: boolean) {
  useRaisedWhile(hasNoEstimateAtom, hasFailed)
}

/** True also while the review still loads: a confirmation then waits for it. */
export function useCanProcessDirectSubmit(): boolean {
  return useAtomValue(canProcessAtom)
}
