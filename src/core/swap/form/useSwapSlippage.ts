import {skipToken, useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import type {TradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {getSwapAutoSlippageValue} from '@/core/trade/slippage'
import {useSlippage} from '@/core/trade/useSlippage'
import {useQuoteMethods} from '../useQuoteMethods'

/** Prices that differ by at most this share are those of a stable pair. */
const STABLE_SPREAD = 0.01

/** The stored slippage, set for the pair while it is automatic, and what the remote API would rather have. */
export function useSwapSlippage(
  chain: ChainEnum,
  payToken: TokenItem | undefined,
  receiveToken: TokenItem | undefined,
  {isFocused, round}: TradeRefresh,
) {
  const slippage = useSlippage()
  const {autoSlippage, slippageState, setSlippage} = slippage
  const automatic = getSwapAutoSlippageValue(isStablePair(payToken?.price, receiveToken?.price))
  // Two swap screens in the stack share the stored value. It follows the one in front.
  const isDue = isFocused && autoSlippage && slippageState !== automatic
  useEffect(() => {
    if (isDue) setSlippage(automatic)
  }, [isDue, automatic, setSlippage])

  const {validSlippage} = useQuoteMethods()
  const question =
    payToken && receiveToken && Number(slippage.slippage)
      ? {chain, slippage: slippage.slippage, payTokenId: payToken.id, receiveTokenId: receiveToken.id}
      : undefined
  const {data: check} = useQuery({
    queryKey: ['swapSlippageCheck', question, round],
    queryFn: question ? () => validSlippage(question) : skipToken,
  })
  return {slippage, recommendedSlippage: check && !check.is_valid ? check.suggest_slippage : undefined}
}

function isStablePair(payPrice = 0, receivePrice = 0): boolean {
  return payPrice > 0 && receivePrice > 0 && Math.abs(payPrice - receivePrice) / payPrice <= STABLE_SPREAD
}
