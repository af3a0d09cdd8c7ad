import type {Address} from 'viem'
import type {Settlement} from '../api/bridges/BridgeRelayer'
import type {LocalDexId} from '../api/swaps/routers'
import type {Tampering} from '../api/swaps/tampering'
import type {OrderOutcome} from '../onramp/Orders'
import type {AnswerRule} from './AnswerRules'

/** Steers a running local network from a test, also from another process. */
export class LocalNetworkControl {
  readonly #apiUrl: string

  constructor(apiUrl: string) {
    this.#apiUrl = apiUrl
  }

  /** Delays, fails or replaces answers from now on. The newest rule that fits a request counts. */
  answer(rule: AnswerRule): Promise<void> {
    return this.#send('answer', rule)
  }

  answerAsUsual(): Promise<void> {
    return this.#send('answer-as-usual', {})
  }

  /** Transactions are mined at once unless a test stops that. Starting again mines what waits. */
  setMining(on: boolean, chainId = 1): Promise<void> {
    return this.#send('mining', {on, chainId})
  }

  mine(blocks = 1, chainId = 1): Promise<void> {
    return this.#send('mine', {blocks, chainId})
  }

  /** Hands out the play money now, which a new address otherwise gets when its balance is first asked for. */
  welcome(address: Address): Promise<void> {
    return this.#send('welcome', {address})
  }

  /** An address that has been funded gets no play money on that chain: it holds exactly what a test gave it. */
  fund(funding: {address: Address; amount: bigint; token?: Address; chainId?: number}): Promise<void> {
    return this.#send('fund', {...funding, amount: funding.amount.toString()})
  }

  /** Opens the address's gas account if it has none, and sets its balance. */
  setGasAccount(address: Address, dollars: number): Promise<void> {
    return this.#send('gas-account', {address, dollars})
  }

  /** The aggregator's swap quotes promise the same, but their transaction is changed. `answerAsUsual` ends it. */
  tamperWithQuotes(dexId: LocalDexId, tampering: Tampering): Promise<void> {
    return this.#send('tamper', {dexId, tampering})
  }

  /** In its pool the token then costs `factor` times as many coins. The price in its record stays. */
  movePrice(token: Address, factor: number, chainId = 1): Promise<void> {
    return this.#send('move-price', {token, factor, chainId})
  }

  /** The same, and the price in its record moves with it. */
  moveMarket(token: Address, factor: number, chainId = 1): Promise<void> {
    return this.#send('move-price', {token, factor, chainId, inRecord: true})
  }

  /** What was paid for at a provider is delivered after some seconds, unless a test holds it. */
  holdOrders(on = true): Promise<void> {
    return this.#send('hold-orders', {on})
  }

  /** Ends every pending order, now. */
  settleOrders(outcome: OrderOutcome = 'success'): Promise<void> {
    return this.#send('settle-orders', {outcome})
  }

  /** Transfers arrive by themselves after some seconds, unless a test holds them. */
  holdBridges(on = true): Promise<void> {
    return this.#send('hold-bridges', {on})
  }

  /** Ends every transfer whose deposit is mined, now: it arrives, or it fails and is paid back. */
  settleBridges(settlement: Settlement = 'deliver'): Promise<void> {
    return this.#send('settle-bridges', {settlement})
  }

  /** A Safe with play money in it. Gives its address, in lower case. */
  async createSafe(wish: {owners: Address[]; threshold: number; version?: string; chainIds?: number[]}) {
    const body = JSON.stringify({version: '1.4.1', chainIds: [1], ...wish})
    const reply = await fetch(`${this.#apiUrl}/safe`, {method: 'POST', body})
    if (!reply.ok) throw new Error(await reply.text())
    const {address}: {address: Address} = await reply.json()
    return address
  }

  async #send(command: string, body: object) {
    const reply = await fetch(`${this.#apiUrl}/control/${command}`, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify(body),
    })
    if (!reply.ok) throw new Error(await reply.text())
  }
}
