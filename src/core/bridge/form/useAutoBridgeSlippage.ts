import {skipToken, useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Slippage} from '@/core/trade/slippage'
import {useBridgeSlippage} from '@/core/trade/useSlippage'
import {tokenIdsOf} from '../quotes/BridgeQuote'

/** Percent. A token that stays itself on the other chain goes through no exchange, so it needs less. */
const AUTOMATIC = {sameToken: '0.5', otherToken: '1'}

/** The form's slippage, which follows the pair while it is automatic. */
export function useAutoBridgeSlippage(fromToken: TokenItem | undefined, toToken: TokenItem | undefined): Slippage {
  const slippage = useBridgeSlippage()
  const pair = fromToken && toToken && tokenIdsOf({fromToken, toToken})
  const {data: verdicts, isFetching} = useQuery({
    queryKey: ['isSameBridgeToken', pair],
    queryFn: pair ? () => openapi.isSameBridgeToken(pair) : skipToken,
  })

  const automatic = verdicts?.every(({is_same}) => is_same) ? AUTOMATIC.sameToken : AUTOMATIC.otherToken
  const {autoSlippage, slippageState, setSlippage} = slippage
  const isDue = autoSlippage && !isFetching && slippageState !== automatic
  useEffect(() => {
    if (isDue) setSlippage(automatic)
  }, [isDue, automatic, setSlippage])
  return slippage
}
