/*
 * Shows a sheet that lets the person pick how to deposit, then swaps the choice for the purchase
 * form or raises a warning over it. One `method` state drives both parts: undefined shows the
 * choice, 'pay' the purchase, and 'token' leaves the choice in place with the alert on top. The
 * props that are not named here go on unchanged to the purchase form.
 */
import {useState} from 'react'
import {ControlledSheet2024} from '@/ui/sheets/ControlledSheet2024'
import {
  GasAccountDepositWithPay,
  type GasAccountDepositWithPayProps,
  PAY_SHEET_HEIGHT,
} from './deposit/GasAccountDepositWithPay'
import {GasAccountDepositWithTokenAlertModal} from './deposit/GasAccountDepositWithTokenAlertModal'
import {GasAccountDepositTipSelect} from './deposit/methodChoices'
import type {DepositMethod} from './parts/methodButtons'

const CHOICE_HEIGHT = 304

interface GasAccountDepositTipPopupProps extends GasAccountDepositWithPayProps {
  visible: boolean
  /** The person gives up the transaction, to deposit a token. */
  onGotoGasAccount: () => void
  onClose: () => void
}

/** Offers a deposit while a transaction waits whose gas the gas account cannot pay. */
export function GasAccountDepositTipPopup({
  visible,
  onGotoGasAccount,
  onClose,
  ...pay
}: GasAccountDepositTipPopupProps) {
  const [method, setMethod] = useState<DepositMethod>()
  return (
    <>
      <ControlledSheet2024
        visible={visible}
        height={method === 'pay' ? PAY_SHEET_HEIGHT : CHOICE_HEIGHT}
        onClose={() => {
          // Without this a popup that stays mounted would open at the purchase next time, not at
          // the choice.
          setMethod(undefined)
          onClose()
        }}
      >
        {method === 'pay' ? <GasAccountDepositWithPay {...pay} /> : <GasAccountDepositTipSelect onSelect={setMethod} />}
      </ControlledSheet2024>
      <GasAccountDepositWithTokenAlertModal
        visible={method === 'token'}
        onCancel={() => setMethod(undefined)}
        onConfirm={() => {
          // The alert hangs on `method` alone, so it has to be cleared for the alert to go down.
          setMethod(undefined)
          onGotoGasAccount()
        }}
      />
    </>
  )
}
