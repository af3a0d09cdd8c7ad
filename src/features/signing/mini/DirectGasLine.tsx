import type {KeyringAccount} from '@/core/accounts/Account'
import {type TxDraft, workingTx} from '@/core/gas/draft/TxDraft'
import {
  gasRelativeComponentAtom,
  isPayerInDoubt,
  type MiniApprovalGasState,
  miniApprovalGasAtom,
} from '@/core/signing/mini/directSignState'
import {type SimulatedBatch, summedCostText} from '@/core/signing/mini/simulatedBatch'
import {useLevelFunds} from '@/core/signing/mini/useLevelFunds'
import type {MiniReview} from '@/core/signing/mini/useMiniReview'
import {useTellReviewInUse} from '@/core/signing/review'
import {useGasChoice} from '@/features/gas/useGasChoice'
import {GasOffers} from '../footer/GasOffers'
import {gasLineOf} from './gasLineOf'
import {usePublished} from './usePublished'

interface DirectGasLineProps {
  review: MiniReview
  draft: TxDraft
  batch: SimulatedBatch
  account: KeyringAccount
  isLocked: boolean
}

/** The gas line of a direct submit. The form draws it from what is published here; only the gas sheet is its own. */
export function DirectGasLine({review, draft, batch, account, isLocked}: DirectGasLineProps) {
  const {gasPayment} = review
  const {gasList, selectedGas} = draft
  const funds = useLevelFunds(batch, gasList, gasPayment.gasAccountAddress)
  const {hasCustomPrice, selectLevel, edit, isEditing, sheet} = useGasChoice({
    ...gasLineOf(review, account),
    ...draft,
    tx: workingTx(draft),
    isDisabledGasPopup: isLocked,
    onChange: gas => review.choose({gas}),
  })
  useTellReviewInUse(isEditing)

  const state: MiniApprovalGasState = {
    ...funds,
    gasList,
    selectedGas,
    externalPanelSelection: selectLevel,
    handleClickEdit: edit,
    changedCustomGas: hasCustomPrice,
    isDisabledGasPopup: isLocked,
    keep: () => review.choose({}),
    gasMethod: gasPayment.gasMethod,
    onChangeGasMethod: method => isLocked || gasPayment.setGasMethod(method),
    gasCostUsdStr: summedCostText(batch, selectedGas.price),
    gasAccountCost: gasPayment.gasAccountCost?.gas_account_cost,
    loading: review.isLoading,
    disabledProcess: !review.isLoading && review.disabledProcess,
    showGasLevelPopup: isPayerInDoubt(gasPayment),
  }
  usePublished(miniApprovalGasAtom, state, undefined)
  usePublished(gasRelativeComponentAtom, <GasOffers account={account} payment={gasPayment} hasRiskTip={false} />, null)
  return sheet
}
