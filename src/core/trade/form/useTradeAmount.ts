import {skipToken, useQuery} from '@tanstack/react-query'
import {BigNumber} from 'bignumber.js'
import {useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {isSameAddress} from '@/core/foundation/format/address'
import {ALLOWED_NUMBIC_INPUT, formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {normalLevel} from '@/core/gas/startingGas'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {tokenAmountBn, withinDecimals} from '../tokenAmounts'
import {type TradeRefresh, useReadInRounds} from './useTradeRefresh'

/** Units of gas for which the maximum leaves coins behind. */
const RESERVED_GAS = {ethereum: 1_000_000, elsewhere: 2_000_000}

interface Payer {
  account: KeyringAccount | null | undefined
  chain: Chain | undefined
  tokenId: string | undefined
  /** The account's record of that token, once it has come. */
  record: TokenItem | undefined
  refresh: Pick<TradeRefresh, 'round'>
}

interface Amount {
  /** Whole tokens, as typed. */
  amount: string
  /** The amount leaves a reserve for gas at the normal price. */
  leavesGas?: boolean
  /** The share of the balance that a slider has set. */
  percent?: number
}

const NO_AMOUNT: Amount = {amount: ''}

/** The amount that a swap or bridge pays. It is gone with a change of the account, the chain or the token. */
export function useTradeAmount({account, chain, tokenId, record, refresh}: Payer) {
  const owner = [account?.address, chain?.enum, tokenId].join()
  const [held, setHeld] = useState({owner, ...NO_AMOUNT})
  if (held.owner !== owner) setHeld({owner, ...NO_AMOUNT})
  const {amount: text, leavesGas, percent} = held.owner === owner ? held : NO_AMOUNT
  const amount = withinDecimals(text, record?.decimals)
  const set = (next: Amount) => setHeld({owner, ...next})
  const normalGasPrice = useNormalGasPrice(account, chain, refresh)

  function setShare(share: number) {
    set({...(record && chain ? shareOfBalance(record, chain, share, normalGasPrice) : NO_AMOUNT), percent: share})
  }

  return {
    amount,
    /** Wei. The trade is to be sent with it, so that the reserve suffices. It follows the market, the amount does not. */
    gasPrice: leavesGas ? normalGasPrice : undefined,
    percent,
    knowsGasPrice: normalGasPrice !== undefined,
    hasAmount: new BigNumber(amount || 0).gt(0),
    inSufficient: record !== undefined && tokenAmountBn(record).lt(amount || 0),
    /** A text that is no decimal number changes nothing. */
    handleAmountChange(typed: string) {
      const text = formatSpeicalAmount(typed)
      if (ALLOWED_NUMBIC_INPUT.test(text)) set({amount: text})
    },
    /** Percent of the balance. 100 is the maximum. */
    setShare,
    clear: () => setHeld(now => ({owner: now.owner, ...NO_AMOUNT})),
  }
}

function shareOfBalance(token: TokenItem, chain: Chain, percent: number, gasPrice: number | undefined): Amount {
  const balance = tokenAmountBn(token)
  if (percent < 100) {
    const share = balance.times(percent).shiftedBy(-2)
    const places = share.lt(0.0001) ? token.decimals : Math.min(4, token.decimals)
    return {amount: share.dp(places, BigNumber.ROUND_DOWN).toFixed()}
  }
  if (gasPrice === undefined || !isSameAddress(token.id, chain.nativeTokenAddress)) return {amount: balance.toFixed()}
  const gas = chain.enum === CHAINS_ENUM.ETH ? RESERVED_GAS.ethereum : RESERVED_GAS.elsewhere
  const rest = balance.minus(new BigNumber(gas).times(gasPrice).shiftedBy(-chain.nativeTokenDecimals))
  return rest.gte(0) ? {amount: rest.toFixed(), leavesGas: true} : {amount: balance.toFixed()}
}

/** Whole wei, read again in every round: a form may stay open for hours. */
function useNormalGasPrice(
  account: Payer['account'],
  chain: Chain | undefined,
  refresh: Payer['refresh'],
): number | undefined {
  const chainId = chain?.serverId
  const {data, refetch} = useQuery({
    queryKey: ['tradeGasMarket', chainId],
    queryFn: chainId ? () => gasMarketV2({chainId}, account) : skipToken,
  })
  useReadInRounds(refresh, () => chainId && refetch())

  const price = data && normalLevel(data)?.price
  return price === undefined ? undefined : Math.ceil(price)
}
