import {atom} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import type {BridgeParams} from '@/core/foundation/navigation/RouteParams'
import {useExternalSwapBridgeDapps} from '@/core/trade/externalDapps'
import {useTradeAmount} from '@/core/trade/form/useTradeAmount'
import {useTradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {useTradeToken} from '@/core/trade/form/useTradeToken'
import {bridgeOrderOf} from '../bridgeOrder'
import type {BridgeQuestion} from '../quotes/BridgeQuote'
import {useAutoBridgeSlippage} from './useAutoBridgeSlippage'
import {useBridgeQuotes} from './useBridgeQuotes'
import {useBridgeSides} from './useBridgeSides'

const refreshIdAtom = atom(0)

interface BridgeHost {
  account: KeyringAccount | null | undefined
  params: BridgeParams
  isFocused: boolean
}

export type BridgeForm = ReturnType<typeof useBridge>

/** The engine of the bridge form: its two sides, amount and slippage, and the quotes for them. */
export function useBridge({account, params, isFocused}: BridgeHost) {
  const refresh = useTradeRefresh(refreshIdAtom, isFocused)
  const {from, to, ...sides} = useBridgeSides(account, params)
  const fromChain = from.chain
  const pay = useTradeToken(account?.address, fromChain, from.token, refresh)
  const receive = useTradeToken(account?.address, to.chain, to.token, refresh)
  const slippage = useAutoBridgeSlippage(pay.token, receive.token)
  // Only both chains together tell whether the wallet can bridge.
  const chains = fromChain && to.chain ? [fromChain.enum, to.chain.enum] : []
  const {isSupportedChain, ...outsideDapps} = useExternalSwapBridgeDapps(chains, 'bridge')

  // Chains that the wallet cannot bridge leave nothing to pay with, which empties the amount.
  const tokenId = isSupportedChain ? from.token?.id : undefined
  const paid = useTradeAmount({account, chain: fromChain, tokenId, record: pay.record, refresh})
  const {amount, hasAmount} = paid
  const inSufficient = from.token ? paid.inSufficient : hasAmount

  const question: BridgeQuestion | undefined =
    account && fromChain && pay.record && receive.record && hasAmount
      ? {account, fromChain, amount, fromToken: pay.record, toToken: receive.record, slippage: slippage.slippage}
      : undefined
  const quotes = useBridgeQuotes(question, refresh)
  const {selectedBridgeQuote: selected, recommendFromToken} = quotes
  const isReadingTokens = pay.isLoading || receive.isLoading || pay.awaitsDecimals
  const waitsForTokens = hasAmount && Boolean(from.token && to.token) && isReadingTokens
  const quoteLoading = quotes.quoteLoading || waitsForTokens
  const isUnoffered = !selected && !quotes.awaitsChoice && !quotes.quoteFailed
  const canBridge = question && selected && !quoteLoading && !inSufficient

  function setFromToken(token: TokenItem) {
    paid.clear()
    sides.setFromToken(token)
  }

  return {
    ...{fromChain, toChain: to.chain, pay, receive, paid, inSufficient, slippage, question, refresh},
    ...{isSupportedChain, outsideDapps},
    ...sides,
    ...quotes,
    quoteLoading,
    noQuote: question !== undefined && isUnoffered && (quotes.hasEnded || !quoteLoading),
    /** What a press would sign. Absent while the form may not be submitted. */
    order: canBridge ? bridgeOrderOf(question, selected, paid.gasPrice) : undefined,
    setFromToken,
    fillRecommendFromToken() {
      if (recommendFromToken && findChain({serverId: recommendFromToken.chain})) setFromToken(recommendFromToken)
    },
    /** The maximum of a coin waits for the price of gas, for which it must leave a reserve. */
    handleMax() {
      if (paid.knowsGasPrice || !isSameAddress(tokenId, fromChain?.nativeTokenAddress)) paid.setShare(100)
    },
  }
}
