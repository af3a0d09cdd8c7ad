/*
 * Keeps the networks and tokens a person added, and reads balances, gas and transactions from the
 * nodes of those networks. Three places hold the networks and must agree: the persisted store, the
 * map of clients and the app's chain registry. The constructor fills the latter two from the
 * store; later changes are saved first, then applied to the client and announced to the registry.
 * Reads find their client by chain id and go through its `request`, contract reads included. Token
 * lists gather many such reads and tell a missing token from a silent node.
 */
import {formatUnits, parseAbi} from 'viem/utils'
import type {Transport} from '@/core/foundation/api/fetchBody'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {MOST_DECIMALS} from '@/core/foundation/api/shapes/assets'
import {isStateRead} from '@/core/foundation/api/shapes/readShapes'
import {quantity, record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {createTestnetChain, type TestnetChain, type TestnetChainBase} from '@/core/foundation/chains/createTestnetChain'
import {findChain, isTestnetChainId} from '@/core/foundation/chains/findChain'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {add0x, isValidHexAddress} from '@/core/foundation/format/address'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore, saveOrThrow} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {
  type CustomTestnetToken,
  customTestnetTokenToTokenItem,
  isSameTestnetToken,
} from '@/core/foundation/tokens/convertTokens'
import type {TokenContractReader} from '@/core/foundation/tokens/readTokenContract'
import {type TextKey, t} from '@/i18n'
import {ownFetch} from '@/platform/secureFetch'
import {postJsonRpc, type RpcClient, requestJsonRpc} from './jsonRpc'

/** The node of one network. */
export type TestnetClient = RpcClient & TokenContractReader

/**
 * What is stored of a token. Amounts are not part of it: they are read from the node on each
 * query.
 */
export type TestnetToken = Pick<CustomTestnetToken, 'chainId' | 'id' | 'symbol' | 'decimals'>
export type TestnetTokenWithBalance = Required<CustomTestnetToken>

export interface TestnetTokenList {
  tokens: TestnetTokenWithBalance[]
  /** False when a node did not tell what is held on its network. */
  isComplete: boolean
}

interface CustomTestnetStore {
  /** By chain id. */
  customTestnet: Record<string, TestnetChain>
  /** In the order added. */
  customTokenList: TestnetToken[]
}

const shape = record<CustomTestnetStore>({
  customTestnet: usableEntries(record<TestnetChain>({id: quantity, name: text, rpcUrl: text, nativeTokenSymbol: text})),
  customTokenList: usableEntries(record<TestnetToken>({chainId: quantity, id: text, symbol: text, decimals: quantity})),
})

/** Why a network was refused, told under the field at fault. */
export interface TestnetError {
  /**
   * `status` accompanies the refusals of an id; those of a URL go without it.
   */
  error: {key: 'id' | 'rpcUrl'; message: TextKey; status?: 'alreadyAdded' | 'alreadySupported'}
}

/** A receipt as nodes give it. */
export interface TestnetReceipt {
  transactionHash: string
  status: '0x1' | '0x0'
  gasUsed: string
}

interface TestnetTx {
  from?: string
  to?: string
  value?: string
  data?: string
}

type OnChain = {chainId: ChainId | string}

/**
 * Limits each probe, which runs when a network is added or updated and again before every
 * transaction count.
 */
const PROBE_TIMEOUT = 6000

/** Parsed when it is needed: every start of the app passes here. */
function tokenContract(id: string) {
  // The declared sizes decide what viem returns: a number for uint8, so decimals compare directly,
  // and a bigint for uint256, so balances stay exact.
  const abi = parseAbi([
    'function symbol() view returns (string)',
    'function decimals() view returns (uint8)',
    'function balanceOf(address) view returns (uint256)',
  ])
  return {address: add0x(id), abi}
}

/** How reading a contract fails where the node has answered, but there is no such token on its network. */
const NO_SUCH_TOKEN = [
  'ContractFunctionZeroDataError',
  'ContractFunctionRevertedError',
  'ExecutionRevertedError',
  'RangeError',
]

/** Percentages of the node's gas price. */
const GAS_LEVELS = [
  {level: 'slow', price: 110n, priorityPrice: 94n},
  {level: 'normal', price: 120n, priorityPrice: 97n},
  {level: 'fast', price: 125n, priorityPrice: 98n},
]

/** Networks that a person added, with their tokens. The remote API knows nothing of them: their nodes are asked. */
export class CustomTestnetService {
  readonly store: CustomTestnetStore
  /**
   * Keyed by number. Callers holding an id as a string go through #requireClient, which converts
   * it.
   */
  readonly #clients = new Map<ChainId, TestnetClient>()

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.store = createPersistStore<CustomTestnetStore>(
      {name: APP_STORE_NAMES.customTestnet, template: {customTestnet: {}, customTokenList: []}, shape},
      {storage: storageAdapter},
    )
    // Needs the store to be loaded. No node is asked here, so constructing works offline too.
    for (const chain of this.getList()) this.#clients.set(chain.id, createClientByChain(chain))
    this.syncChainList()
  }

  // Networks

  /** By rising chain id. */
  getList(): TestnetChain[] {
    // Stored entries pass through createTestnetChain again, so what it derives comes from the
    // current code rather than from what was once saved.
    return Object.values(this.store.customTestnet)
      .map(chain => createTestnetChain(chain))
      .sort((a, b) => a.id - b.id)
  }

  /** Lets the chain registry know the networks. */
  syncChainList() {
    // Hands over the whole list, so a removed network disappears from the registry as well.
    updateChainStore({testnetList: this.getList()})
  }

  async add(input: TestnetChainBase, visit?: AbortSignal): Promise<TestnetChain | TestnetError> {
    // Looks in the registry, which also holds the chains the app supports itself. No node is asked
    // for an id that is already taken.
    const known = findChain({id: input.id})
    if (known?.isTestnet) return refused('id', 'page.customTestnet.alreadyAdded', 'alreadyAdded')
    if (known) return refused('id', 'page.customTestnet.alreadySupported', 'alreadySupported')
    return this.update(input, visit)
  }

  /** Rejects, and stores nothing, when the visit has ended before the node has answered. */
  async update(input: TestnetChainBase, visit?: AbortSignal): Promise<TestnetChain | TestnetError> {
    // Serves adding and editing alike: an entry with the same id is replaced. The id is not
    // checked for being taken; that is left to `add`.
    const chain = createTestnetChain(input)
    const error = await probe(chain)
    // The signal does not cut the probe short, so it is checked afterwards, and before the error:
    // someone who has left gets a rejection even if the node was unsuitable.
    if (visit?.aborted) throw new Error('The network was given up')
    if (error) return error
    // Saving comes first, because it may throw; client and registry then stay as they were.
    saveOrThrow(this.store, 'customTestnet', {...this.store.customTestnet, [chain.id]: chain})
    // A client is bound to the chain it was created with, so a changed URL takes effect only
    // through a new one.
    this.#clients.set(chain.id, createClientByChain(chain))
    this.#announce()
    return chain
  }

  remove(chainId: ChainId | string) {
    // The store's keys are strings, hence the conversion. An unknown id leaves the others as they
    // are.
    const {[String(chainId)]: _, ...others} = this.store.customTestnet
    saveOrThrow(this.store, 'customTestnet', others)
    // Runs once the network's removal is saved, so a failure there keeps the tokens too. Both ids
    // are converted, as either may be a string.
    this.store.customTokenList = this.store.customTokenList.filter(token => Number(token.chainId) !== Number(chainId))
    this.#clients.delete(Number(chainId))
    this.#announce()
  }

  #announce() {
    this.syncChainList()
    const value = this.getList().length
    // The value reported is the number of networks; none at all is not reported. Nobody waits for
    // the report.
    if (value) void matomoRequestEvent({category: 'Custom Network', action: 'Custom Network Status', value})
  }

  getClient(chainId: ChainId): TestnetClient | undefined {
    return this.#clients.get(chainId)
  }

  /**
   * Throws at once, which callers see as a rejection because the methods using it are async.
   */
  #requireClient(chainId: ChainId | string): TestnetClient {
    const client = this.getClient(Number(chainId))
    if (!client) throw new Error(`Invalid chainId: ${chainId}`)
    return client
  }

  /**
   * The registry also knows chains without a client here, so finding one does not prove that its
   * node can be asked.
   */
  #requireChain(chainId: ChainId | string) {
    const chain = findChain({id: chainId})
    if (!chain) throw new Error(`Invalid chainId: ${chainId}`)
    return chain
  }

  // Transactions

  /** Fails while the transaction is not mined. */
  async getTransactionReceipt({chainId, hash}: OnChain & {hash: string}): Promise<TestnetReceipt> {
    const receipt = await this.#requireClient(chainId).request<TestnetReceipt | null>({
      method: 'eth_getTransactionReceipt',
      params: [hash],
    })
    // Nodes answer null both for a pending transaction and for one they do not know.
    if (!receipt) throw new Error(`There is no receipt of ${hash} yet`)
    // Compares by value, so '0x01' counts as success too; anything else, even a missing status,
    // becomes '0x0'.
    return {...receipt, status: Number(receipt.status) === 1 ? '0x1' : '0x0'}
  }

  /** `code` -1: not mined yet, or the node does not answer. */
  async getTx({hash, chainId}: OnChain & {hash: string}) {
    // Stays outside the `try`: an unknown chain rejects instead of passing for an unmined
    // transaction.
    const chain = this.#requireChain(chainId)
    const token = customTestnetTokenToTokenItem({
      id: chain.nativeTokenAddress,
      chainId: chain.id,
      symbol: chain.nativeTokenSymbol,
      decimals: chain.nativeTokenDecimals,
      amount: 0,
      rawAmount: '0',
    })
    try {
      const receipt = await this.getTransactionReceipt({chainId, hash})
      const outcome = {hash: receipt.transactionHash, code: 0, status: Number(receipt.status)}
      // The order matters: `outcome` comes after the receipt so that its numeric status replaces
      // the hexadecimal one. Gas of '0x5208' becomes 21000.
      return {...receipt, ...outcome, gas_used: Number(receipt.gasUsed), token}
    } catch {
      return {hash, code: -1, status: 0, gas_used: 0, token}
    }
  }

  /** Whether it is mined, or waits to be. */
  async knowsTransaction({chainId, hash}: OnChain & {hash: string}): Promise<boolean> {
    const call = {method: 'eth_getTransactionByHash', params: [hash]}
    // A failed request rejects, so `false` means that the node answered and has no such
    // transaction.
    return (await this.#requireClient(chainId).request(call)) !== null
  }

  async getTransactionCount({address, blockTag, chainId}: OnChain & {address: string; blockTag: string}) {
    const params = [address, blockTag]
    // The client probes the node before this call and rejects if it is unreachable or serves
    // another chain.
    return Number(await this.#requireClient(chainId).request<string>({method: 'eth_getTransactionCount', params}))
  }

  /** In decimal. */
  async estimateGas({address, tx, chainId}: OnChain & {address: string; tx: TestnetTx}): Promise<string> {
    // Passes on just these three fields; the sender is `address`, whatever `tx.from` says.
    const {to, value, data} = tx
    const params = [{from: address, to, value, data}]
    // BigInt reads the node's hexadecimal: '0x5208' becomes '21000'. A call that would revert
    // rejects here.
    return BigInt(await this.#requireClient(chainId).request<string>({method: 'eth_estimateGas', params})).toString()
  }

  /** Wei, in decimal. */
  async getGasPrice(chainId: ChainId | string): Promise<string> {
    return BigInt(await this.#requireClient(chainId).request<string>({method: 'eth_gasPrice', params: []})).toString()
  }

  async getGasMarket({chainId, custom = 0}: OnChain & {custom?: number}): Promise<GasLevel[]> {
    const gasPrice = BigInt(await this.getGasPrice(chainId))
    // Adding 50 before the division rounds to the nearest wei, where bigint division alone would
    // round down. For 15 wei at 125%: 1875 + 50 = 1925, which gives 19.
    const percent = (percentage: bigint) => Number((gasPrice * percentage + 50n) / 100n)
    const levels = GAS_LEVELS.map(({level, price, priorityPrice}) => ({
      level,
      price: percent(price),
      priority_price: percent(priorityPrice),
    }))
    // The custom level takes the caller's price as it is, for both fields, without applying a
    // percentage.
    return [...levels, {level: 'custom', price: custom, priority_price: custom}].map(level => ({
      ...level,
      front_tx_count: 0,
      estimated_seconds: 0,
    }))
  }

  // Tokens

  addToken(token: TestnetToken) {
    if (this.hasToken(token)) throw new Error('Token already added')
    saveOrThrow(this.store, 'customTokenList', [...this.store.customTokenList, token])
  }

  removeToken(token: Pick<TestnetToken, 'chainId' | 'id'>) {
    // Removing a token that was not added changes nothing and does not fail.
    const others = this.store.customTokenList.filter(item => !isSameTestnetToken(item, token))
    saveOrThrow(this.store, 'customTokenList', others)
  }

  hasToken(token: Pick<TestnetToken, 'chainId' | 'id'>) {
    return this.store.customTokenList.some(item => isSameTestnetToken(item, token))
  }

  /** Without a token id: the network's own coin. */
  async getTokenInfo({chainId, tokenId}: {chainId: ChainId; tokenId?: string}): Promise<TestnetToken> {
    // Asked for first, so that a chain which is in the registry but was not added by a person is
    // turned down.
    const client = this.#requireClient(chainId)
    const {nativeTokenAddress, nativeTokenSymbol, nativeTokenDecimals} = this.#requireChain(chainId)
    if (!tokenId || tokenId === nativeTokenAddress)
      return {id: nativeTokenAddress, symbol: nativeTokenSymbol, chainId, decimals: nativeTokenDecimals}

    const stored = this.store.customTokenList.find(token => isSameTestnetToken(token, {id: tokenId, chainId}))
    const contract = tokenContract(tokenId)
    // Both are read at once, and a failure of either rejects the whole. A stored symbol saves one
    // request.
    const [symbol, decimals] = await Promise.all([
      stored?.symbol ?? client.readContract({...contract, functionName: 'symbol'}),
      // Always from the contract: when a node begins anew, another token may take the address.
      client.readContract({...contract, functionName: 'decimals'}),
    ])
    // formatUnits pads its text to the number of decimals, so a claim of 100,000,000 would build a
    // string that long. The name RangeError is listed in NO_SUCH_TOKEN, so the token is left out
    // and the list still counts as complete.
    if (decimals > MOST_DECIMALS) throw new RangeError(`${tokenId} claims ${decimals} decimals`)
    return {id: tokenId, symbol, chainId, decimals}
  }

  /** In the token's smallest unit. */
  async getBalance({chainId, address, tokenId}: {chainId: ChainId; address: string; tokenId?: string}) {
    const client = this.#requireClient(chainId)
    const {nativeTokenAddress} = this.#requireChain(chainId)
    if (!tokenId || tokenId === nativeTokenAddress)
      return BigInt(await client.request<string>({method: 'eth_getBalance', params: [address, 'latest']}))
    const contract = tokenContract(tokenId)
    return client.readContract({...contract, functionName: 'balanceOf', args: [add0x(address)]})
  }

  async getToken(query: {chainId: ChainId; address: string; tokenId?: string}): Promise<TestnetTokenWithBalance> {
    // Both treat the token id alike, so they speak of the same coin or contract.
    const [balance, token] = await Promise.all([this.getBalance(query), this.getTokenInfo(query)])
    // '3000000' with 6 decimals gives an amount of 3. The amount is a floating-point number and
    // may be rounded; `rawAmount` is exact.
    return {...token, amount: Number(formatUnits(balance, token.decimals)), rawAmount: balance.toString()}
  }

  /** One contract address on every network that has a token there. */
  getTokenOnAllChains({address, tokenId}: {address: string; tokenId: string}) {
    return this.#readable(this.getList().map(({id}) => ({chainId: id, address, tokenId})))
  }

  /** Coins and added tokens that match, the largest amount first; an address that matches none is looked up. */
  async getTokenList({
    address,
    chainId,
    q = '',
    isRemote = false,
  }: {
    address: string
    chainId?: ChainId
    q?: string
    isRemote?: boolean
  }): Promise<TestnetTokenList> {
    const isContract = isValidHexAddress(q)
    const ofChain = (id: ChainId) => !chainId || Number(id) === Number(chainId)
    // A remote search for an address asks each network directly. Otherwise the known coins and
    // tokens are matched by exact id or by part of the symbol in either case; an empty query
    // matches them all.
    const tokens =
      isContract && isRemote
        ? this.getList().map(({id}) => ({chainId: id, id: q}))
        : this.#candidates().filter(({id, symbol}) => !q || id === q || symbol.toLowerCase().includes(q.toLowerCase()))

    // Coins have no id here, so their `tokenId` is undefined, which getToken reads as the
    // network's own coin.
    const reads = tokens.filter(token => ofChain(token.chainId)).map(token => ({...token, tokenId: token.id, address}))
    const found = await this.#readable(reads)
    // This lookup covers all networks, whatever `chainId` was given.
    if (!found.tokens.length && isContract) return this.getTokenOnAllChains({address, tokenId: q})
    return {...found, tokens: found.tokens.sort((a, b) => b.amount - a.amount)}
  }

  getTokenWithBalance(query: Parameters<CustomTestnetService['getTokenList']>[0]) {
    return this.getTokenList(query)
  }

  #candidates(): {chainId: ChainId; id?: string; symbol: string}[] {
    // Coins come first, and sorting is stable, so a coin precedes a token of equal amount.
    const coins = this.getList().map(({id, nativeTokenSymbol}) => ({chainId: id, symbol: nativeTokenSymbol}))
    return [...coins, ...this.store.customTokenList]
  }

  async #readable(
    queries: {chainId: ChainId; address: string; tokenId?: string | undefined}[],
  ): Promise<TestnetTokenList> {
    // Tokens of a network that the registry does not know are dropped. Asking for them would throw
    // an error that is no sign of absence and make the list seem incomplete.
    const own = queries.filter(({chainId}) => isTestnetChainId(chainId))
    // One silent node must not hide what the others tell, so failures are collected rather than
    // thrown.
    const reads = await Promise.allSettled(own.map(query => this.getToken(query)))
    return {
      tokens: reads.flatMap(read => (read.status === 'fulfilled' ? [read.value] : [])),
      isComplete: reads.every(read => read.status === 'fulfilled' || isAbsence(read.reason)),
    }
  }
}

function isAbsence(error: unknown): boolean {
  // viem wraps the decisive error in others, so the causes are followed until a listed name turns
  // up or there is no further Error.
  return error instanceof Error && (NO_SUCH_TOKEN.includes(error.name) || isAbsence(error.cause))
}

/** Only the node that a person chose may be asked without TLS: at home it seldom has a certificate. */
const transport: Transport = ownFetch

function createClientByChain(chain: TestnetChain): TestnetClient {
  async function request<Result>(call: {method: string; params?: unknown}): Promise<Result> {
    // The phone may have come to where another chain's node has this address. By its count, what is pending here would
    // seem replaced or lost.
    const refusal = call.method === 'eth_getTransactionCount' && (await probe(chain))
    // The probe's message is a text key, translated here because this error does not pass through
    // a form field.
    if (refusal) throw new Error(t(refusal.error.message))
    const read = () => requestJsonRpc<Result>(chain.rpcUrl, call, {transport})
    // State reads are watched, so that they can be repeated when a lost connection returns. The
    // key has no parameters: balances of two addresses on one node share it.
    return isStateRead(call.method) ? recovery.watch(`${chain.rpcUrl} ${call.method}`, read) : read()
  }
  return {
    request,
    async readContract(call) {
      // Most people have no network of their own, and the client is large.
      const {createPublicClient, custom} = await import('viem')
      // Routes viem's calls through `request` above, so they use the same transport and recovery.
      // viem's own retries are switched off, so a failure surfaces at once.
      return createPublicClient({transport: custom({request}, {retryCount: 0})}).readContract(call)
    },
  }
}

/** A node that answers for another chain would sign the person's money away there. */
async function probe({id, rpcUrl}: TestnetChain): Promise<TestnetError | undefined> {
  try {
    const {result} = await postJsonRpc(rpcUrl, {method: 'eth_chainId'}, {timeout: PROBE_TIMEOUT, transport})
    // Number() would also turn null into 0 and a list holding '0x38' into 56, so other types are
    // ruled out first. Both '0x38' and 56 pass for chain 56.
    const isNumeric = typeof result === 'string' || typeof result === 'number'
    if (!isNumeric || Number(result) !== id) return refused('rpcUrl', 'page.customTestnet.rpcMismatch')
  } catch {
    return refused('rpcUrl', 'page.customTestnet.rpcUnavailable')
  }
}

function refused(
  key: TestnetError['error']['key'],
  message: TextKey,
  status?: TestnetError['error']['status'],
): TestnetError {
  // Without a status the key is left out altogether rather than set to undefined.
  return {error: status ? {key, message, status} : {key, message}}
}
