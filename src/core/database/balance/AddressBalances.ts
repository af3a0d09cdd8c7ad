import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {AddressBalanceRecord} from '@/core/foundation/api/records/balances'
import {cached} from '@/core/foundation/cached'
import {isSameAddress} from '@/core/foundation/format/address'
import {isFresh} from '@/core/foundation/isFresh'
import {chunk} from '@/core/foundation/lists'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {devLog} from '@/core/foundation/reports/devLog'
import {isCoreAccount} from '@/core/keyring/accountKinds'
import type {PreferenceService} from '@/core/preferences/PreferenceService'
import type {BalanceEntry, UserTokenSettings} from '@/core/preferences/preferenceStore'
import {reportError} from '@/platform/crashReports'
import {BALANCE_EXPIRED_TIME} from '../expiry'
import {changeBalances, deleteBalance, getBalance, type SavedBalance} from './balanceCache'

interface Services {
  openapi: Pick<OpenApiService, 'getTotalBalanceV2' | 'getAppChainList'>
  keyringService: {getKeyringsOf(address: string): Promise<{type: string}[]>}
  preferenceService: Pick<PreferenceService, 'getUserTokenSettings'>
}

interface Answer {
  address: string
  /** Requests are numbered in the order in which they began. */
  turn: number
  /** Absent when the request has failed. */
  balance?: SavedBalance
  error?: unknown
}

/** So many totals are asked for together, and then none for a while. */
const BURST = 10
const BURST_MS = 2000

/** Total balances: the saved ones while they are fresh, otherwise those of the remote API. */
export class AddressBalances {
  readonly #services: Services
  /**
   * By address, the request that its total comes from, and the last that has failed. One that began before the first, and
   * ends after it, would bring back the old total.
   */
  readonly #requests = new Map<string, {taken: number; failed: number}>()
  /** What `renew` is reading. */
  readonly #renewals = new Set<readonly string[]>()
  #turns = 0

  constructor(services: Services) {
    this.#services = services
  }

  /** Of any address. Screens follow if it is one of the wallet's. */
  async getAddressBalance(address: string, {force = false} = {}): Promise<AddressBalanceRecord> {
    const isCore = await this.#isCore(address)
    if (isCore === undefined) return this.#readStranger([address], address.toLowerCase(), force)

    const saved = getBalance(address)
    const isFreshCount = saved?.isCore === isCore && isFresh(saved.updateTime ?? 0, BALANCE_EXPIRED_TIME)
    if (isFreshCount && !force) return saved
    const answer = await this.#ask(address, isCore)
    this.#take([answer])
    if (!answer.balance) throw answer.error
    return getBalance(address) ?? answer.balance
  }

  /** Asks for the totals of the wallet's addresses. One that cannot be read keeps its value, and counts as failed. */
  async renew(addresses: readonly string[]): Promise<void> {
    this.#renewals.add(addresses)
    await this.#renewInBursts(addresses).finally(() => this.#renewals.delete(addresses))
  }

  isRenewing(address: string): boolean {
    return [...this.#renewals].some(addresses => addresses.some(renewed => isSameAddress(renewed, address)))
  }

  async #renewInBursts(addresses: readonly string[]) {
    this.#forgetFailures(addresses)
    const queue = new PacedQueue({intervalCap: BURST, interval: BURST_MS})
    // A payment between two own addresses changes both. Taken together they never show half of it.
    await Promise.all(
      chunk(addresses, BURST).map(async burst => {
        const answers = await Promise.all(burst.map(address => queue.add(() => this.#askIfHeld(address))))
        // The failures were taken when they came: since then somebody may be reading again.
        this.#take(answers.flat().filter(({balance}) => balance))
      }),
    )
  }

  /** For an address that leaves the wallet. An answer that is still on its way comes too late. */
  forget(address: string) {
    this.#requests.set(address.toLowerCase(), {taken: ++this.#turns, failed: 0})
    deleteBalance(address)
  }

  readonly #readStranger = cached((address: string) => this.#read(address, false), BALANCE_EXPIRED_TIME)

  async #askIfHeld(address: string): Promise<Answer[]> {
    const isCore = await this.#isCore(address)
    return isCore === undefined ? [] : [await this.#ask(address, isCore)]
  }

  async #ask(address: string, isCore: boolean): Promise<Answer> {
    const turn = ++this.#turns
    try {
      return {address, turn, balance: await this.#read(address, isCore)}
    } catch (error) {
      devLog('balance not read', error)
      const failure = {address, turn, error}
      // At once: whoever reads again when the server answers must know of it by then.
      this.#take([failure])
      return failure
    }
  }

  #take(answers: readonly Answer[]) {
    const changes = answers.flatMap(({address, turn, balance}) => {
      const {taken, failed} = this.#requests.get(address.toLowerCase()) ?? {taken: 0, failed: 0}
      if (turn < taken) return []
      // A total with an old part is taken, and has failed too.
      const last = {taken: balance ? turn : taken, failed: balance?.updateTime ? failed : Math.max(turn, failed)}
      this.#requests.set(address.toLowerCase(), last)
      return {address, balance, hasFailed: last.failed >= last.taken}
    })
    changeBalances(changes)
  }

  /** What was never read is loading again, and no longer failed. */
  #forgetFailures(addresses: readonly string[]) {
    const unknown = addresses.filter(address => !getBalance(address))
    if (unknown.length) changeBalances(unknown.map(address => ({address})))
  }

  async #read(address: string, isCore: boolean): Promise<SavedBalance> {
    const {openapi, preferenceService} = this.#services
    const updateTime = Date.now()
    const settings = requestSettings(await preferenceService.getUserTokenSettings())
    const total = await openapi.getTotalBalanceV2({address, isCore, ...settings})
    if (!Number.isFinite(total.total_usd_value)) throw new Error('The answer holds no total')
    const appChains = await this.#readAppChains(address, settings.excluded_protocol_ids)
    return {
      ...total,
      total_usd_value: total.total_usd_value + appChains.value,
      evm_usd_value: total.total_usd_value,
      isCore,
      // A total with an old part must not pass for fresh.
      updateTime: appChains.isComplete ? updateTime : undefined,
    }
  }

  /** When they cannot be read they keep their last value: without it the total would fall. */
  async #readAppChains(address: string, excludedProtocolIds: readonly string[]) {
    const excluded = new Set(excludedProtocolIds.map(id => id.toLowerCase()))
    try {
      const {apps} = await this.#services.openapi.getAppChainList(address)
      const positions = apps.filter(app => !excluded.has(app.id.toLowerCase())).flatMap(app => app.portfolio_item_list)
      return {value: positions.reduce((sum, {stats}) => sum + (stats?.net_usd_value ?? 0), 0), isComplete: true}
    } catch (error) {
      reportError(error)
      const {total_usd_value: total = 0, evm_usd_value: evm = total} = getBalance(address) ?? {}
      return {value: total - evm, isComplete: false}
    }
  }

  /**
   * Whether only core tokens count: so it is for addresses whose keys the wallet has. Nothing for a stranger. A locked
   * wallet does not tell, but the last total does.
   */
  async #isCore(address: string): Promise<boolean | undefined> {
    const holders = await this.#services.keyringService.getKeyringsOf(address)
    return holders.length ? holders.some(isCoreAccount) : getBalance(address)?.isCore
  }
}

/** What the person chose to count, or not to count. */
function requestSettings({includeDefiAndTokens, excludeDefiAndTokens}: UserTokenSettings) {
  return {
    included_token_uuids: includeDefiAndTokens.filter(isToken).map(uuidOf),
    excluded_token_uuids: excludeDefiAndTokens.filter(isToken).map(uuidOf),
    excluded_protocol_ids: excludeDefiAndTokens.filter(entry => entry.type === 'defi').map(entry => entry.id),
    excluded_chain_ids: [],
  }
}

function isToken({type}: BalanceEntry): boolean {
  return type === 'token'
}

function uuidOf({chainid, id}: BalanceEntry): string {
  return `${chainid}:${id}`
}
