import type {Address} from 'viem'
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

  async #send(command: string, body: object) {
    const reply = await fetch(`${this.#apiUrl}/control/${command}`, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify(body),
    })
    if (!reply.ok) throw new Error(await reply.text())
  }
}
