import type {TokenItem} from '../api/TokenItem'
import type {ChainServerId} from '../chains/Chain'
import {formatAmount, formatPrice, formatUsdValue} from '../format/amounts'
import {calcPercent} from '../format/numbers'
import {getTokenSymbol} from './getTokenSymbol'

/** Smaller changes, in US dollars, are not worth a text. */
const LEAST_SHOWN_CHANGE = 0.01

/** What the converters accept: records made inside the app may lack an amount or a price. */
export type TokenItemInput = Omit<TokenItem, 'amount' | 'price'> & {amount?: number; price?: number}

interface TokenSnapshot {
  amount?: number
  price?: number
}

/** A token as lists show it. */
export class DisplayedToken {
  _amountChangeStr = ''
  _amountChangeUsdValueStr = ''
  /** The token's own id. */
  _tokenId: string
  amount: number
  /** Key within a portfolio: the token's id and its chain. */
  id: string
  chain: ChainServerId
  logo_url: string
  price: number
  /** Negative for a debt. */
  _realUsdValue: number
  _usdValue: number
  symbol: string
  _usdValueStr: string
  _priceStr: string
  _amountStr: string
  decimals: number
  is_core: boolean
  display_symbol: string | null
  is_verified: boolean
  is_suspicious?: boolean
  optimized_symbol: string
  is_wallet: boolean
  name: string
  time_at: number
  price_24h_change: number | undefined
  value_24h_change: number | undefined
  low_credit_score: boolean | undefined
  credit_score: number | undefined
  cex_ids: string[]
  _usdValueChangeStr = '-'

  // Only `patchHistory` sets these.
  _historyPatched?: boolean
  _amountChange?: number
  _usdValueChange?: number
  _usdValueChangePercent?: string
  _realUsdValueChange?: number

  constructor(token: TokenItemInput) {
    this._tokenId = token.id
    this.amount = token.amount || 0
    this.id = token.id + token.chain
    this.chain = token.chain
    this.logo_url = token.logo_url
    this.price = token.price || 0
    this._realUsdValue = this.price * this.amount
    this._usdValue = Math.abs(this._realUsdValue)
    this.symbol = getTokenSymbol(token)
    // Nothing has a price of zero: it is not known.
    this._usdValueStr = formatUsdValue(this.price || !this.amount ? this._usdValue : Number.NaN)
    this._priceStr = formatPrice(this.price)
    this._amountStr = formatAmount(Math.abs(this.amount))
    this.decimals = token.decimals
    this.is_core = token.is_core
    this.display_symbol = token.display_symbol
    this.is_verified = token.is_verified
    this.is_suspicious = token.is_suspicious
    this.optimized_symbol = token.optimized_symbol
    this.is_wallet = token.is_wallet
    this.name = token.name
    this.time_at = token.time_at
    this.price_24h_change = token.price_24h_change
    this.value_24h_change = token.value_24h_change
    this.low_credit_score = token.low_credit_score
    this.credit_score = token.credit_score
    this.cex_ids = token.cex_ids || []
  }

  /** Notes what changed since an earlier state of the same token. */
  patchHistory(previous: TokenSnapshot) {
    this._historyPatched = true
    this._amountChange = Math.abs(this.amount) - Math.abs(previous.amount || 0)
    const changeValue = Math.abs(this._amountChange * this.price)
    if (changeValue >= LEAST_SHOWN_CHANGE) {
      this._amountChangeStr = `${formatAmount(this._amountChange)} ${this.symbol}`
      this._amountChangeUsdValueStr = formatUsdValue(changeValue)
    }

    const earlierValue = (previous.amount || 0) * (previous.price || 0)
    const earlierSize = Math.abs(earlierValue)
    this._usdValueChange = this._usdValue - earlierSize
    this._usdValueChangeStr = formatUsdValue(Math.abs(this._usdValueChange))
    this._usdValueChangePercent = calcPercent(earlierSize, this._usdValue)
    this._realUsdValueChange = this._realUsdValue - earlierValue
  }

  /** Notes what the price alone changed, unless the whole change is known already. */
  patchPrice(price?: number | null) {
    if (this._historyPatched || price === undefined || price === null) return
    this.patchHistory({amount: this.amount, price})
  }
}
