/*
 * Offers two routes to the same `onChange`: `selectLevel` applies a listed level at once, while
 * `edit` opens a sheet whose form reports a finished change to `confirm`. Both are held back while
 * the popup is locked.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {type GasChange, toGasChange} from '@/core/gas/fees'
import {pricedCustomLevel} from '@/core/gas/gasForm'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import type {ReadyGasSelectorProps} from './selector/GasSelectorProps'
import {GasSheetForm} from './selector/GasSheetForm'

/** The two ways to choose a gas price, for whoever draws the levels: a level at once, or the sheet. Draw `sheet` too. */
export function useGasChoice(props: ReadyGasSelectorProps) {
  const {chain, gasList, selectedGas, is1559, isDisabledGasPopup: isLocked, onChange} = props
  const {t} = useTranslation()
  const [isEditing, setIsEditing] = useState(false)
  const hasCustomPrice = pricedCustomLevel(gasList, selectedGas) !== undefined

  function selectLevel(gas: GasLevel) {
    // A custom level without a price is ignored, as there is nothing to apply; it has to go
    // through `edit`.
    if (!isLocked && (gas.level !== 'custom' || hasCustomPrice)) onChange(toGasChange(gas))
  }

  function edit() {
    setIsEditing(true)
    void matomoRequestEvent({category: 'Transaction', action: 'EditGas', label: chain.serverId})
  }

  function confirm(gas: GasChange) {
    onChange(gas)
    setIsEditing(false)
  }

  // A lock hides the sheet but leaves `isEditing` set, so the sheet returns if the lock is lifted.
  const sheet = (
    <ControlledSheet
      visible={isEditing && !isLocked}
      onClose={() => setIsEditing(false)}
      title={t('page.signTx.gasSelectorTitle')}
      minHeight={is1559 ? 600 : 500}
    >
      <GasSheetForm {...props} onConfirm={confirm} />
    </ControlledSheet>
  )
  return {hasCustomPrice, selectLevel, edit, isEditing, sheet}
}
