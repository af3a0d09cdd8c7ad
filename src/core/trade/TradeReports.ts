import {isAnswerLost} from '@/core/foundation/api/fetchBody'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {extra, record, type Shape, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {reportError} from '@/platform/crashReports'

/** A quote, and the transaction that trades by it. */
export type TradeReport<Quote = unknown> = Quote & {tx: ApiTx; tx_id: string}

export interface TradeReportStore<Quote> {
  /** Those that the remote API has not answered. */
  untold?: TradeReport<Quote>[] | undefined
}

export const untoldReports: Shape = extra(usableEntries(record<TradeReport>({tx_id: text})))

/**
 * The remote API knows a trade by its report alone. So that is kept from the push until the API has answered: the
 * connection may go meanwhile, or the app may end.
 */
export class TradeReports<Quote extends object> {
  /** Of transactions that are about to be sent, found again by what is sent. */
  readonly #quotes = new Map<string, Quote>()
  readonly #store: TradeReportStore<Quote>
  readonly #post: (report: TradeReport<Quote>) => Promise<unknown>

  constructor(store: TradeReportStore<Quote>, post: (report: TradeReport<Quote>) => Promise<unknown>) {
    this.#store = store
    this.#post = post
  }

  get untold(): readonly TradeReport<Quote>[] {
    return this.#store.untold ?? []
  }

  addQuote(chain: ChainEnum, data: string, quote: Quote) {
    this.#quotes.set(keyOf(chain, data), quote)
  }

  /** The push of a transaction begins. A retry needs the quote again. */
  note(chain: ChainEnum, txId: string, tx: ApiTx) {
    const quote = this.#quotes.get(keyOf(chain, tx.data))
    if (!quote || this.untold.some(({tx_id}) => tx_id === txId)) return
    this.#store.untold = [...this.untold, {...quote, tx, tx_id: txId}]
  }

  /** The transaction is out. */
  async tell(chain: ChainEnum, txId: string, tx: ApiTx) {
    this.note(chain, txId, tx)
    this.#quotes.delete(keyOf(chain, tx.data))
    await Promise.all(this.untold.filter(({tx_id}) => tx_id === txId).map(report => this.#send(report)))
  }

  /** Tells what has not been answered, and drops what never went out. */
  async repeat(isOut: (report: TradeReport) => boolean) {
    if (!this.untold.length) return
    this.#store.untold = this.untold.filter(isOut)
    await Promise.all(this.untold.map(report => this.#send(report)))
  }

  async #send(report: TradeReport<Quote>) {
    try {
      await recovery.watch(`trade ${report.tx_id}`, () => this.#post(report))
    } catch (error) {
      reportError(error)
      if (isAnswerLost(error)) return
    }
    this.#store.untold = this.untold.filter(({tx_id}) => tx_id !== report.tx_id)
  }
}

/** An aggregator may write capital digits. What is sent has none. */
const keyOf = (chain: ChainEnum, data = '') => `${chain}-${data.toLowerCase()}`
