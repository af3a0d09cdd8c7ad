import type {ChainEnum} from '@/core/foundation/chains/Chain'

/** Quotes of transactions that are about to be sent, found again by what is sent. They do not outlive the process. */
export class TxQuotes<Quote> {
  readonly #quotes = new Map<string, Quote>()

  add(chain: ChainEnum, data: string, quote: Quote) {
    this.#quotes.set(keyOf(chain, data), quote)
  }

  /** Gives each quote once. */
  take(chain: ChainEnum, data = ''): Quote | undefined {
    const key = keyOf(chain, data)
    const quote = this.#quotes.get(key)
    this.#quotes.delete(key)
    return quote
  }
}

/** An aggregator may write capital digits. What is sent has none. */
const keyOf = (chain: ChainEnum, data: string) => `${chain}-${data.toLowerCase()}`
