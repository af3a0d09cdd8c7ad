import type {KeyringAccount} from '@/core/accounts/Account'
import {withGasChange} from '@/core/gas/draft/draftChanges'
import {type TxDraft, workingTx} from '@/core/gas/draft/TxDraft'
import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'
import {
  gasRelativeComponentAtom,
  isPayerInDoubt,
  type MiniApprovalGasState,
  miniApprovalGasAtom,
  useTellGasSheetOpen,
} from '@/core/signing/mini/directSignState'
import {type SimulatedBatch, summedCostText} from '@/core/signing/mini/simulatedBatch'
import {useLevelFunds} from '@/core/signing/mini/useLevelFunds'
import type {MiniReview} from '@/core/signing/mini/useMiniReview'
import {useGasChoice} from '@/features/gas/useGasChoice'
import {GasOffers} from '../footer/GasOffers'
import {gasLineOf} from './gasLineOf'
import {usePublished} from './usePublished'

interface DirectGasLineProps {
  review: MiniReview
  draft: TxDraft
  batch: SimulatedBatch
  account: KeyringAccount
  /** It is known who else could pay. */
  isChecked: boolean
  isLocked: boolean
}

/** The gas line of a direct submit. The form draws it from what is published here; only the gas sheet is its own. */
export function DirectGasLine({review, draft, batch, account, isChecked, isLocked}: DirectGasLineProps) {
  const {gasPayment} = review
  const {gasList, selectedGas} = draft
  const funds = useLevelFunds(batch, gasList, gasPayment.gasAccountAddress)
  const {hasCustomPrice, selectLevel, edit, isEditing, sheet} = useGasChoice({
    ...gasLineOf(review, account),
    ...draft,
    tx: workingTx(draft),
    isDisabledGasPopup: isLocked,
    onChange(gas) {
      review.setDraft(withGasChange(draft, gas))
      review.onGasChosen?.({gas})
    },
  })
  useTellGasSheetOpen(isEditing)

  function choosePayer(payer: GasMethod) {
    gasPayment.setGasMethod(payer)
    review.onGasChosen?.({payer})
  }

  const state: MiniApprovalGasState = {
    ...funds,
    gasList,
    selectedGas,
    externalPanelSelection: selectLevel,
    handleClickEdit: edit,
    changedCustomGas: hasCustomPrice,
    isDisabledGasPopup: isLocked,
    gasMethod: gasPayment.gasMethod,
    onChangeGasMethod: method => isLocked || choosePayer(method),
    gasCostUsdStr: summedCostText(batch, selectedGas.price),
    gasAccountCost: gasPayment.gasAccountCost?.gas_account_cost,
    disabledProcess: isChecked && review.disabledProcess,
    showGasLevelPopup: isChecked && isPayerInDoubt(gasPayment),
  }
  const payment = {
    ...gasPayment,
    onChangeGasAccount: () => choosePayer('gasAccount'),
    enableGasLess() {
      gasPayment.enableGasLess()
      // The gas account may have been chosen for an earlier quote, and could pay for the next one.
      review.onGasChosen?.({payer: 'native', wantsFreeGas: true})
    },
  }
  const offers = isChecked && <GasOffers account={account} payment={payment} hasRiskTip={false} />
  usePublished(miniApprovalGasAtom, state, undefined)
  usePublished(gasRelativeComponentAtom, offers, null)
  return sheet
}
