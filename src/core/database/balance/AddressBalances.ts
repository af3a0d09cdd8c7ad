import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {AddressBalanceRecord, TotalBalance, TotalBalanceRequest} from '@/core/foundation/api/records/balances'
import {cached} from '@/core/foundation/cached'
import {isCoreAccount} from '@/core/keyring/accountKinds'
import type {PreferenceService} from '@/core/services/preferences/PreferenceService'
import type {BalanceEntry} from '@/core/services/preferences/preferenceStore'
import {reportError} from '@/platform/crashReports'
import {type AddressBalance, BalanceEntity} from '../entities/BalanceEntity'
import {syncBalance} from '../sync/syncBalance'

interface Services {
  openapi: Pick<OpenApiService, 'getTotalBalanceV2' | 'getAppChainList'>
  testOpenapi: Pick<OpenApiService, 'getTotalBalanceV2'>
  keyringService: {getKeyringsOf(address: string): Promise<{type: string}[]>}
  preferenceService: Pick<
    PreferenceService,
    | 'getUserTokenSettings'
    | 'getAddressBalance'
    | 'updateAddressBalance'
    | 'getTestnetAddressBalance'
    | 'updateTestnetAddressBalance'
  >
}

export type TokenSettings = Required<Omit<TotalBalanceRequest, 'address' | 'isCore'>>
export type BalanceRequest = TokenSettings & {address: string; isCore: boolean}

interface ReadOptions {
  force?: boolean
  isTestnet?: boolean
}

const TESTNET_BALANCE_MS = 5000

/** Total balances: from the cache while they are fresh, otherwise from the remote API. */
export class AddressBalances {
  readonly #services: Services
  /** What the latest request has brought. An earlier one that ends after it would bring back the total of before. */
  readonly #latest = new Map<string, {turn: number; balance: AddressBalance}>()
  #turns = 0

  constructor(services: Services) {
    this.#services = services
  }

  /** Also keeps the total for when there is no connection. */
  async getAddressBalance(address: string, {force = false, isTestnet = false}: ReadOptions = {}) {
    if (isTestnet) return this.#getTestnetBalance([address], address, force)

    const request = {address, isCore: await this.#isCore(address), ...(await this.getTokenSettings())}
    const balance = await this.#readBalance(request, {force, withAppChains: true})
    this.#services.preferenceService.updateAddressBalance(address, balance)
    return balance
  }

  async getAddressCacheBalance(address?: string | null, isTestnet = false): Promise<AddressBalanceRecord | null> {
    if (!address) return null
    const {preferenceService} = this.#services
    return isTestnet
      ? preferenceService.getTestnetAddressBalance(address)
      : preferenceService.getAddressBalance(address)
  }

  /** The total in the cache database, however old it is. */
  async getCachedRow(address: string): Promise<AddressBalance | null> {
    return BalanceEntity.findBalance(address, await this.#isCore(address))
  }

  /** What the person chose to count, or not to count. */
  async getTokenSettings(): Promise<TokenSettings> {
    const {includeDefiAndTokens, excludeDefiAndTokens} = await this.#services.preferenceService.getUserTokenSettings()
    return {
      included_token_uuids: includeDefiAndTokens.filter(isToken).map(uuidOf),
      excluded_token_uuids: excludeDefiAndTokens.filter(isToken).map(uuidOf),
      excluded_protocol_ids: excludeDefiAndTokens.filter(entry => entry.type === 'defi').map(entry => entry.id),
      excluded_chain_ids: [],
    }
  }

  /** With `skipsCacheRead`, a fresh total counts as zero: the caller has it already. */
  async batchBalanceWithLocalCache(
    request: BalanceRequest,
    force = false,
    skipsCacheRead = false,
    withAppChains = false,
  ): Promise<TotalBalance | AddressBalance> {
    if (skipsCacheRead && !force && !(await BalanceEntity.isExpired(request.address, request.isCore, withAppChains))) {
      return {total_usd_value: 0, chain_list: []}
    }
    return this.#readBalance(request, {force, withAppChains})
  }

  /** Value of the positions on app chains, as far as it is known. */
  async getAppChainUsdValue(address: string, excludedProtocolIds: readonly string[]): Promise<number> {
    return (await this.#readAppChains(address, excludedProtocolIds)).value
  }

  readonly #getTestnetBalance = cached(async (address: string): Promise<AddressBalance> => {
    const {testOpenapi, preferenceService} = this.#services
    const settings = await this.getTokenSettings()
    const total = await testOpenapi.getTotalBalanceV2({address, isCore: false, ...settings})
    const balance = {...total, evm_usd_value: total.total_usd_value}
    preferenceService.updateTestnetAddressBalance(address, balance)
    return balance
  }, TESTNET_BALANCE_MS)

  async #readBalance(
    request: BalanceRequest,
    {force, withAppChains}: {force: boolean; withAppChains: boolean},
  ): Promise<AddressBalance> {
    const {address, isCore, excluded_protocol_ids} = request
    const key = `${address.toLowerCase()}-${isCore}-${withAppChains}`
    if (!force && !(await BalanceEntity.isExpired(address, isCore, withAppChains))) {
      return this.#latest.get(key)?.balance ?? BalanceEntity.queryBalance(address, isCore)
    }
    const turn = ++this.#turns
    const total = await this.#services.openapi.getTotalBalanceV2(request)
    if (!Number.isFinite(total.total_usd_value)) throw new Error('The answer holds no total')
    const appChains = withAppChains
      ? await this.#readAppChains(address, excluded_protocol_ids)
      : {value: 0, isComplete: true}
    const balance = {
      ...total,
      total_usd_value: total.total_usd_value + appChains.value,
      evm_usd_value: total.total_usd_value,
    }
    const latest = this.#latest.get(key)
    if (latest && latest.turn > turn) return latest.balance
    this.#latest.set(key, {turn, balance})
    // A total with an old part must not pass for fresh.
    if (appChains.isComplete) syncBalance(address, isCore, balance, withAppChains).catch(reportError)
    return balance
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
      const {total_usd_value: total = 0, evm_usd_value: evm = total} =
        this.#services.preferenceService.getAddressBalance(address) ?? {}
      return {value: total - evm, isComplete: false}
    }
  }

  async #isCore(address: string): Promise<boolean> {
    return (await this.#services.keyringService.getKeyringsOf(address)).some(isCoreAccount)
  }
}

function isToken({type}: BalanceEntry): boolean {
  return type === 'token'
}

function uuidOf({chainid, id}: BalanceEntry): string {
  return `${chainid}:${id}`
}
