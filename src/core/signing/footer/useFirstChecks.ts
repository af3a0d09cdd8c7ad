import {useEffect, useEffectEvent, useState} from 'react'
import type {GasPayment} from './GasPayment'

/**
 * Whether the first checks of who could pay have ended. At that moment, and never again, it switches to the gas account
 * if only that can pay, or if the caller says so. Not so once the person has confirmed: they have seen another cost.
 */
export function useFirstChecks(
  payment: GasPayment | undefined,
  {takesGasAccount, isConfirmed = false}: {takesGasAccount?: boolean; isConfirmed?: boolean} = {},
): boolean {
  const [isDone, setIsDone] = useState(false)
  const hasAnswers = payment !== undefined && !payment.isGasCostLoading && !payment.isGasLessLoading

  const finish = useEffectEvent(() => {
    const isTaken = takesGasAccount ?? (payment?.showGasLess && !payment.canUseGasLess)
    if (isTaken && payment?.canGotoUseGasAccount && !isConfirmed) payment.onChangeGasAccount()
    setIsDone(true)
  })
  useEffect(() => {
    if (hasAnswers && !isDone) finish()
  }, [hasAnswers, isDone])
  return isDone
}
