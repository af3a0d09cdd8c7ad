import {numberToHex} from 'viem/utils'
import type {RequestChain} from '@/core/chains/requestChain'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isRecord, textMember} from '@/core/foundation/isRecord'

export interface TxReceipt {
  hash: string
  success: boolean
  gasUsed: number
  /** All that it cost, in wei. Some nodes do not tell the price. */
  fee?: bigint
}

/** What a chain says about one nonce. Unknown is not "not mined": the chain did not answer. */
export type TxOutcome = {status: 'mined'; receipt: TxReceipt} | {status: 'notMined'} | {status: 'unknown'}

/**
 * ExecutionFailure(bytes32,uint256), and ExecutionFailed(bytes32) of a Safe before 1.1.0. A Safe may go on when the
 * payment in it fails: the transaction around it succeeds then, and only this event tells that nothing was paid.
 */
const SAFE_FAILURES: readonly unknown[] = [
  '0x23428b18acfb3ea64b08dc0c1d296ea9c09702c09083ca5272e64d115b687d23',
  '0xabfd711ecdd15ae3a6b3ad16ff2e9d81aec026a39d16725ee164be4fbf857a7c',
]

interface NonceOf {
  address: string
  nonce: number
}

/** Nodes that keep no archive know the state of 128 blocks. */
const SEARCHED_BLOCKS = 127

/** Asks chains what became of transactions. */
export class TxReceipts {
  readonly #request: RequestChain

  constructor({requestChain}: {requestChain: RequestChain}) {
    this.#request = requestChain
  }

  /** The hashes are those pushed for one nonce, so at most one of them was mined. */
  async getOutcome(chain: Chain, hashes: readonly string[]): Promise<TxOutcome> {
    const answers = await Promise.allSettled(hashes.map(hash => this.#getReceipt(chain, hash)))
    for (const answer of answers) {
      if (answer.status === 'fulfilled' && answer.value) return {status: 'mined', receipt: answer.value}
    }
    return {status: answers.some(answer => answer.status === 'rejected') ? 'unknown' : 'notMined'}
  }

  /**
   * Whether the chain has mined another transaction of the sender than these with their nonce. Some nodes count what
   * still waits, so the chain must not know any of these either. The node that tells so may lag behind the one that has
   * counted: look again and again, or count only up to an older `block`.
   */
  async areReplaced(
    chain: Chain,
    hashes: readonly string[],
    {address, nonce}: NonceOf,
    block?: string,
  ): Promise<boolean> {
    return (await this.countMined(chain, address, block)) > nonce && !(await this.findKnown(chain, hashes))
  }

  /**
   * Which of these has used the nonce; null if another transaction has. The block that holds it is found by the sender's
   * count, for a node may have mined a transaction and not know its hash yet. Nothing if the nonce is free, or was used
   * too long ago.
   */
  async findByNonce(chain: Chain, hashes: readonly string[], {address, nonce}: NonceOf) {
    const isUsedAt = async (block: number) => (await this.countMined(chain, address, numberToHex(block))) > nonce
    const ask = (method: string, ...params: unknown[]) => this.#request(chain, {method, params, asksNodes: true})
    let used = Number(await ask('eth_blockNumber'))
    let unused = Math.max(0, used - SEARCHED_BLOCKS)
    if (!(await isUsedAt(used)) || (await isUsedAt(unused))) return undefined
    while (used - unused > 1) {
      const middle = Math.floor((used + unused) / 2)
      if (await isUsedAt(middle)) used = middle
      else unused = middle
    }
    const block = await ask('eth_getBlockByNumber', numberToHex(used), false)
    const mined = isRecord(block) && block.transactions
    return Array.isArray(mined) ? (hashes.find(hash => mined.includes(hash)) ?? null) : undefined
  }

  /** How many transactions of the address the chain's own nodes have mined. The remote API may be ahead of them. */
  async countMined(chain: Chain, address: string, block = 'latest'): Promise<number> {
    const call = {method: 'eth_getTransactionCount', params: [address, block], asksNodes: true}
    const count = await this.#request(chain, call)
    if (typeof count !== 'string') throw new Error(`${chain.name} did not count the transactions of ${address}`)
    return Number(count)
  }

  /** The first of these that a node has, mined or waiting. Only null says that it has one not. */
  async findKnown(chain: Chain, hashes: readonly string[]): Promise<string | undefined> {
    const isKnown = async (hash: string) => {
      const answer = await this.#request(chain, {method: 'eth_getTransactionByHash', params: [hash]})
      if (answer === null) return false
      if (textMember(answer, 'hash')?.toLowerCase() === hash.toLowerCase()) return true
      throw new Error(`${chain.name} did not tell about ${hash}`)
    }
    const known = await Promise.all(hashes.map(isKnown))
    return hashes.find((_, index) => known[index])
  }

  async #getReceipt(chain: Chain, hash: string): Promise<TxReceipt | null> {
    const answer = await this.#request(chain, {method: 'eth_getTransactionReceipt', params: [hash]})
    if (answer === null) return null
    if (!isReceipt(answer, hash)) throw new Error(`${chain.name} gave no valid receipt for ${hash}`)
    const success = Number(answer.status) === 1 && !hasSafeFailed(answer)
    return {hash, success, gasUsed: Number(answer.gasUsed), fee: feeOf(answer)}
  }
}

/** A rollup also charges for writing the transaction to Ethereum. */
function feeOf({gasUsed, effectiveGasPrice, l1Fee = '0x0'}: Record<string, unknown>): bigint | undefined {
  if (!isQuantity(gasUsed) || !isQuantity(effectiveGasPrice) || !isQuantity(l1Fee)) return undefined
  return BigInt(gasUsed) * BigInt(effectiveGasPrice) + BigInt(l1Fee)
}

/** A price of many thousand digits could be calculated with, but to write out the fee would keep the app busy for minutes. */
function isQuantity(value: unknown): value is string {
  return typeof value === 'string' && /^0x[\da-f]{1,64}$/i.test(value)
}

function hasSafeFailed({to, logs}: Record<string, unknown>): boolean {
  if (!Array.isArray(logs)) return false
  const own = logs.filter(log => String(log?.address).toLowerCase() === String(to).toLowerCase())
  return own.some(({topics}) => Array.isArray(topics) && SAFE_FAILURES.includes(topics[0]))
}

/** Some nodes give one before the block, without a status, and a broken proxy gives that of another transaction. */
function isReceipt(answer: unknown, hash: string): answer is Record<string, unknown> {
  if (!isRecord(answer) || !('gasUsed' in answer)) return false
  const {status, transactionHash = hash} = answer
  return /^(0x0*)?[01]$/.test(String(status)) && String(transactionHash).toLowerCase() === hash.toLowerCase()
}
