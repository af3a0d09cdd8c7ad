import {BigNumber} from 'bignumber.js'
import {useEffect, useEffectEvent, useState} from 'react'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {useTradeAmount} from '@/core/trade/form/useTradeAmount'
import {tokenAmountBn} from '@/core/trade/tokenAmounts'
import {lightHaptic} from '@/platform/haptics'

const TICKS = [0, 50, 100]

/** The slider sets the amount as a share of the balance, and follows an amount that is typed. */
export function useAmountSlider(paid: ReturnType<typeof useTradeAmount>, record: TokenItem | undefined) {
  const {amount, percent, hasAmount, setShare} = paid
  const [isHeld, setIsHeld] = useState(false)
  const slider = percent ?? (record && hasAmount ? percentOf(amount, tokenAmountBn(record)) : 0)

  // The slider may have been set before the balance came.
  const applyAgain = useEffectEvent((_balance?: string) => {
    if (percent && !hasAmount) setShare(percent)
  })
  const balance = record?.raw_amount_hex_str
  useEffect(() => applyAgain(balance), [balance])

  return {
    slider,
    swapUseSlider: percent !== undefined,
    // A drag ends with whatever else sets or clears the amount.
    isDraggingSlider: isHeld && percent !== undefined,
    onChangeSlider(value: number, hasEnded = false) {
      if (value !== slider && TICKS.includes(value)) lightHaptic()
      setIsHeld(!hasEnded)
      setShare(value)
    },
  }
}

function percentOf(amount: string, balance: BigNumber): number {
  if (balance.isZero()) return 0
  return Math.min(100, new BigNumber(amount).div(balance).times(100).dp(0, BigNumber.ROUND_HALF_UP).toNumber())
}
