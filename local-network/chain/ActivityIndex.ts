import type {Address, Block, Hash, Hex, Transaction} from 'viem'
import type {ChainClient} from './createClient'
import {lowerCase} from './lowerCase'
import {
  type Allowance,
  type Movement,
  type NftGrant,
  readAllowances,
  readMovements,
  readNftGrants,
} from './readMovements'

/** A mined transaction and everything it moved. */
export interface Activity {
  hash: Hash
  /** Seconds since the epoch. */
  time: number
  from: Address
  /** Absent when the transaction created a contract. */
  to?: Address
  /** The contract that it created. */
  created?: Address
  input: Hex
  succeeded: boolean
  gasUsed: bigint
  fee: bigint
  movements: Movement[]
  allowances: Allowance[]
  nftGrants: NftGrant[]
}

interface Trace {
  type: string
  transactionHash: Hash
  /** Position in the tree of calls. */
  traceAddress: number[]
  error?: string
  action: {from: Address; to?: Address; value?: Hex; callType?: string}
}

/** Who took part in which transaction, read from the chain's blocks as they appear. */
export class ActivityIndex {
  readonly #client: ChainClient
  #byAddress = new Map<Address, Activity[]>()
  #last: {number: bigint; hash: Hash} | undefined
  #reading: Promise<void> = Promise.resolve()

  constructor(client: ChainClient) {
    this.#client = client
  }

  /** Everything that the address took part in, oldest first, up to the newest block. */
  async of(address: Address): Promise<readonly Activity[]> {
    const read = this.#reading.then(() => this.#readNewBlocks())
    this.#reading = read.catch(() => {})
    await read
    return this.#byAddress.get(lowerCase(address)) ?? []
  }

  async #readNewBlocks() {
    const newest = await this.#client.getBlock()
    if (newest.hash === this.#last?.hash) return
    await this.#forgetIfRewound(newest.number)
    while ((this.#last?.number ?? -1n) < newest.number) {
      const number = (this.#last?.number ?? -1n) + 1n
      const block = await this.#client.getBlock({blockNumber: number, includeTransactions: true})
      for (const activity of await this.#readBlock(block)) this.#add(activity)
      this.#last = {number, hash: block.hash}
    }
  }

  /** A test may take the chain back to an earlier block. */
  async #forgetIfRewound(newest: bigint) {
    if (!this.#last) return
    const {number, hash} = this.#last
    if (number <= newest && (await this.#client.getBlock({blockNumber: number})).hash === hash) return
    this.#byAddress = new Map()
    this.#last = undefined
  }

  async #readBlock(block: Block<bigint, true, 'latest'>): Promise<Activity[]> {
    if (!block.transactions.length) return []
    const inner = await this.#readInnerCoins(block)
    return Promise.all(block.transactions.map(transaction => this.#readTransaction(transaction, block, inner)))
  }

  async #readTransaction(
    {hash, from, to, input}: Transaction,
    {timestamp}: Block,
    innerCoins: Map<Hash, Movement[]>,
  ): Promise<Activity> {
    const receipt = await this.#client.getTransactionReceipt({hash})
    return {
      hash,
      time: Number(timestamp),
      from: lowerCase(from),
      ...(to && {to: lowerCase(to)}),
      ...(receipt.contractAddress && {created: lowerCase(receipt.contractAddress)}),
      input,
      succeeded: receipt.status === 'success',
      gasUsed: receipt.gasUsed,
      fee: receipt.gasUsed * receipt.effectiveGasPrice,
      movements: [...(innerCoins.get(hash) ?? []), ...readMovements(receipt.logs)],
      allowances: readAllowances(receipt.logs),
      nftGrants: readNftGrants(receipt.logs),
    }
  }

  /** Coins leave no log, and contracts pay them out in inner calls: the node's traces have both. */
  async #readInnerCoins({number}: Block<bigint, true, 'latest'>) {
    const traces = await this.#client.request<{
      Method: 'trace_block'
      Parameters: [Hex]
      ReturnType: Trace[]
    }>({method: 'trace_block', params: [`0x${number.toString(16)}`]})
    const failed = traces.filter(({error}) => error)
    const moved = new Map<Hash, Movement[]>()
    for (const trace of traces) {
      const {type, transactionHash, action} = trace
      const amount = BigInt(action.value ?? 0)
      if (type !== 'call' || action.callType === 'delegatecall' || !action.to || !amount) continue
      if (failed.some(call => isWithin(trace, call))) continue
      const movement = {from: lowerCase(action.from), to: lowerCase(action.to), amount}
      moved.set(transactionHash, [...(moved.get(transactionHash) ?? []), movement])
    }
    return moved
  }

  #add(activity: Activity) {
    const {from, to, created, movements, allowances} = activity
    const parties = new Set([
      from,
      ...(to ? [to] : []),
      ...(created ? [created] : []),
      ...movements.flatMap(movement => [movement.from, movement.to]),
      ...allowances.map(({owner}) => owner),
    ])
    for (const party of parties) {
      const known = this.#byAddress.get(party)
      if (known) known.push(activity)
      else this.#byAddress.set(party, [activity])
    }
  }
}

/** A call that fails takes back what the calls below it did. */
function isWithin(trace: Trace, call: Trace) {
  const sameTransaction = trace.transactionHash === call.transactionHash
  return sameTransaction && call.traceAddress.every((position, depth) => trace.traceAddress[depth] === position)
}
