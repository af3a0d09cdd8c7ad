import type {ChainEnum} from '@/core/foundation/chains/Chain'

/** Quotes of transactions that are about to be sent, found again by what is sent. They do not outlive the process. */
export class TxQuotes<Quote> {
  readonly #quotes = new Map<string, Quote>()

  add(chain: ChainEnum, data: string, quote: Quote) {
    this.#quotes.set(`${chain}-${data}`, quote)
  }

  /** Gives each quote once. */
  take(chain: ChainEnum, data: string | undefined): Quote | undefined {
    const key = `${chain}-${data}`
    const quote = this.#quotes.get(key)
    this.#quotes.delete(key)
    return quote
  }
}
