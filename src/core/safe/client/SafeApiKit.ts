import {getAddress, isHex} from 'viem/utils'
import {fetchBody, HttpError} from '@/core/foundation/api/fetchBody'
import {fitted, list, quantity, record, type Shape, text} from '@/core/foundation/api/shapes/Shape'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {isRecord} from '@/core/foundation/isRecord'
import {t} from '@/i18n'
import {settings} from '@/platform/settings'
import type {SafeTransactionData} from './safeHashes'
import type {SafeMessageContent, SafeMessageRecord, SafeTransactionRecord} from './safeRecords'

/** The service's name of each network that it serves, by chain id. */
const SERVICE_NAMES: Readonly<Record<string, string>> = {
  1: 'eth',
  10: 'oeth',
  56: 'bnb',
  100: 'gno',
  137: 'pol',
  146: 'sonic',
  196: 'okb',
  324: 'zksync',
  480: 'wc',
  5000: 'mantle',
  8453: 'base',
  42161: 'arb1',
  42220: 'celo',
  43111: 'hemi',
  43114: 'avax',
  57073: 'ink',
  59144: 'linea',
  80094: 'berachain',
  534352: 'scr',
  747474: 'katana',
  1313161554: 'aurora',
}

const PAGE_SIZE = 100
/** A service that never comes to an end must not keep the wallet asking. */
const MAX_PAGES = 10

/** What lists are sorted and keyed by. The rest is checked against the hash, which marks a forged record as such. */
const queuedTransaction = record<SafeTransactionRecord>({safeTxHash: text, nonce: quantity, submissionDate: text})
const queuedMessage = record<SafeMessageRecord>({messageHash: text, created: text})

interface Page<Item> {
  next?: string | null
  results: Item[]
}

interface Proposal {
  tx: SafeTransactionData
  safeTxHash: string
  sender: string
  signature: string
}

/** The Safe transaction service of one network, where the owners leave their signatures for each other. */
export class SafeApiKit {
  constructor(readonly networkId: string) {}

  /** What is not executed, from this nonce on. */
  async getPendingTransactions(safe: string, nonce: number): Promise<{results: SafeTransactionRecord[]}> {
    const path = `/v2/safes/${getAddress(safe)}/multisig-transactions/?executed=false&nonce__gte=${nonce}`
    const results: SafeTransactionRecord[] = []
    for (let pages = 0; pages < MAX_PAGES; pages++) {
      const query = `&limit=${PAGE_SIZE}&offset=${results.length}`
      const page = await this.#readPage<SafeTransactionRecord>(path + query, queuedTransaction)
      results.push(...page.results)
      if (!page.next) break
    }
    return {results}
  }

  /** Fails when the service has none: `isUnknownToService` tells that failure from others. */
  async getTransaction(safeTxHash: string): Promise<SafeTransactionRecord> {
    return withConfirmations(await this.#send<SafeTransactionRecord>(`/v2/multisig-transactions/${safeTxHash}/`))
  }

  async proposeTransaction(safe: string, {tx, safeTxHash, sender, signature}: Proposal) {
    const proposal = {...tx, contractTransactionHash: safeTxHash, sender: getAddress(sender), signature}
    await this.#send(`/v2/safes/${getAddress(safe)}/multisig-transactions/`, proposal)
  }

  async confirmTransaction(safeTxHash: string, signature: string) {
    await this.#send(`/v1/multisig-transactions/${safeTxHash}/confirmations/`, {signature})
  }

  /** The newest ones, finished or not. */
  async getMessages(safe: string): Promise<{results: SafeMessageRecord[]}> {
    const path = `/v1/safes/${getAddress(safe)}/messages/?limit=${PAGE_SIZE}`
    return {results: (await this.#readPage<SafeMessageRecord>(path, queuedMessage)).results}
  }

  /** Fails like `getTransaction`. */
  async getMessage(messageHash: string): Promise<SafeMessageRecord> {
    const found = withConfirmations(await this.#send<SafeMessageRecord>(`/v1/messages/${messageHash}/`))
    return isHex(found.preparedSignature) ? found : {...found, preparedSignature: null}
  }

  async addMessage(safe: string, message: SafeMessageContent, signature: string) {
    await this.#send(`/v1/safes/${getAddress(safe)}/messages/`, {message, signature})
  }

  async addMessageSignature(messageHash: string, signature: string) {
    await this.#send(`/v1/messages/${messageHash}/signatures/`, {signature})
  }

  #readPage<Item extends {confirmations: unknown[]}>(path: string, item: Shape) {
    return recovery.watch(`${this.networkId}${path}`, async () => {
      const page = fitted(await this.#send(path), record<Page<Item>>({results: list(item)}))
      return {next: page.next, results: page.results.map(withConfirmations)}
    })
  }

  /** With a body it posts. The caller knows what the path answers. */
  #send<Reply>(path: string, body?: object): Promise<Reply>
  async #send(path: string, body?: object): Promise<unknown> {
    const name = SERVICE_NAMES[this.networkId]
    if (!name) throw new Error(t('background.error.safeServiceNotServing', {network: this.networkId}))
    const {FERNO_SAFE_SERVICE_URL: base, FERNO_SAFE_SERVICE_KEY: key} = settings
    const headers = {...(key && {authorization: `Bearer ${key}`}), ...(body && {'content-type': 'application/json'})}
    const request = body ? {method: 'POST', headers, body: JSON.stringify(body)} : {method: 'GET', headers}
    return fetchBody(`${base}/${name}/api${path}`, request).catch(error => Promise.reject(withReason(error)))
  }
}

export function isServed(networkId: string): boolean {
  return networkId in SERVICE_NAMES
}

export function isUnknownToService(error: unknown): boolean {
  return error instanceof HttpError && error.details.status === 404
}

/** The service leaves the list out when nobody has signed. */
function withConfirmations<Item extends {confirmations: unknown[]}>(record: Item): Item {
  if (!isRecord(record)) throw unreadable()
  const confirmations = Array.isArray(record.confirmations) ? record.confirmations : []
  if (!confirmations.every(one => isRecord(one) && typeof one.owner === 'string')) throw unreadable()
  return {...record, confirmations}
}

function unreadable(): Error {
  return new Error(t('background.error.safeServiceUnreadable'))
}

/** The service says why it refuses, in texts under the names of the faulty fields. */
function withReason(error: unknown): unknown {
  if (!(error instanceof HttpError) || !isRecord(error.details.body)) return error
  const reason = Object.values(error.details.body)
    .flat()
    .find(text => typeof text === 'string')
  return reason ? new HttpError(error.kind, reason, error.details) : error
}
