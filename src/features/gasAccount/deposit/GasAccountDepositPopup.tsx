/*
 * Takes a deposit from the choice of a method to its end within one sheet. While no method is
 * settled it shows the choice, and then puts the purchase or the token form in its place. Both
 * forms finish through the parent's `onClose`, which the purchase gets as its `onDeposit`.
 */
import {useState} from 'react'
import {ControlledSheet2024} from '@/ui/sheets/ControlledSheet2024'
import type {DepositMethod} from '../parts/methodButtons'
import {useTallSheetHeight} from '../parts/sheetHeights'
import {GasAccountDepositWithPay, PAY_SHEET_HEIGHT} from './GasAccountDepositWithPay'
import {GasAccountDepositWithToken} from './GasAccountDepositWithToken'
import {GasAccountDepositSelect} from './methodChoices'

/** In a lower sheet the field of the token, without which nothing goes, would be out of sight. */
const TOKEN_FORM_HEIGHT = 530

interface GasAccountDepositPopupProps {
  visible: boolean
  gasAccountAddress: string
  /** Without it the person chooses. */
  type?: DepositMethod | undefined
  /** Also ends a deposit. */
  onClose: () => void
}

export function GasAccountDepositPopup({visible, type, gasAccountAddress, onClose}: GasAccountDepositPopupProps) {
  const [chosen, setChosen] = useState<DepositMethod>()
  // A `type` from the parent wins over the person's choice, so with 'pay' given the choice is not
  // shown at all.
  const method = type ?? chosen
  // If the tall height came to 480, the token form would still get 530.
  const tallHeight = Math.max(useTallSheetHeight(), TOKEN_FORM_HEIGHT)
  return (
    <ControlledSheet2024
      visible={visible}
      height={method === 'token' ? tallHeight : PAY_SHEET_HEIGHT}
      onClose={() => {
        // The next opening then asks again, unless `type` settles it.
        setChosen(undefined)
        onClose()
      }}
    >
      {method === 'token' && <GasAccountDepositWithToken onClose={onClose} />}
      {method === 'pay' && <GasAccountDepositWithPay gasAccountAddress={gasAccountAddress} onDeposit={onClose} />}
      {!method && <GasAccountDepositSelect onSelect={setChosen} />}
    </ControlledSheet2024>
  )
}
