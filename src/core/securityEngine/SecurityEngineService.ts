/*
 * Joins the built-in security rules with a person's saved settings and lists, and runs them on the
 * facts of a request. Setup starts in the constructor and finishes later: it opens the persisted
 * store, lays the saved switches and thresholds over the built-in rules and builds the engine that
 * execute needs. Switching a rule changes the saved settings first and then merges the rules anew
 * from them. The trust and block lists live in the same store, and execute hands over whatever
 * they hold at the moment of the call.
 */
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {reportError} from '@/platform/crashReports'
import {defaultRules} from './defaultRules'
import {Engine} from './Engine'
import type {
  ContractEntry,
  RuleConfig,
  SecurityEngineResult,
  SecurityEngineUserData,
  SecurityFacts,
  SecurityRule,
} from './SecurityRule'

interface SecurityEngineStore {
  userData: SecurityEngineUserData
  rules: RuleConfig[]
}

type TextList = 'originBlacklist' | 'originWhitelist' | 'addressBlacklist' | 'addressWhitelist'
type ContractList = 'contractBlacklist' | 'contractWhitelist'

export const EMPTY_USER_DATA: SecurityEngineUserData = {
  originBlacklist: [],
  originWhitelist: [],
  contractBlacklist: [],
  contractWhitelist: [],
  addressBlacklist: [],
  addressWhitelist: [],
}

/** Judges requests by the built-in rules, and keeps what a person trusts, blocks and switched off. */
export class SecurityEngineService {
  /**
   * A placeholder until init swaps in the persisted store. It starts with the shared
   * EMPTY_USER_DATA object, so a change must build new objects and arrays; a push into one of its
   * lists would alter that exported constant.
   */
  store: SecurityEngineStore = {userData: EMPTY_USER_DATA, rules: []}
  rules: readonly SecurityRule[] = []
  /**
   * Stays null until the last step of init, which is how execute tells that the rules are not
   * ready.
   */
  engine: Engine | null = null
  readonly #options: {storageAdapter: StorageAdapter; openapi: OpenApiService}

  constructor(options: {storageAdapter: StorageAdapter; openapi: OpenApiService}) {
    this.#options = options
    // A constructor cannot await, so a failed setup is reported here. The engine is then still
    // null, and execute throws.
    this.init().catch(reportError)
  }

  async init() {
    // Nothing is judged before a screen opens, so starting the app does not wait for the rules.
    await Promise.resolve()
    const store = createPersistStore<SecurityEngineStore>(
      {name: APP_STORE_NAMES.securityEngine, template: {userData: EMPTY_USER_DATA, rules: defaultRules.map(configOf)}},
      {storage: this.#options.storageAdapter},
    )
    this.store = store
    this.rules = mergeRules(store.rules)
    // Written back after the merge so that each built-in rule has an entry, even one that the
    // saved settings did not know yet. #switchRule alters existing entries only, so without this
    // step a new rule could not be switched off.
    store.rules = this.rules.map(configOf)
    this.engine = new Engine(this.rules, this.#options.openapi)
  }

  async execute(facts: SecurityFacts): Promise<SecurityEngineResult[]> {
    if (!this.engine) throw new Error('Security Engine not init')
    return this.engine.run({...facts, userData: this.store.userData})
  }

  // Rules

  getRules(): readonly SecurityRule[] {
    return this.rules
  }

  /**
   * Does not save the settings it is given; #switchRule stores them before it calls this. Until
   * init has built the engine, only the merged list changes.
   */
  reloadRules(configs: readonly RuleConfig[]) {
    this.rules = mergeRules(configs)
    this.engine?.reloadRules(this.rules)
  }

  enableRule(id: string) {
    this.#switchRule(id, true)
  }

  disableRule(id: string) {
    this.#switchRule(id, false)
  }

  #switchRule(id: string, enable: boolean) {
    // An id without an entry leaves the settings as they were. After disableRule('1024') that one
    // entry is a copy with enable false, and its customThreshold is kept.
    this.store.rules = this.store.rules.map(config => (config.id === id ? {...config, enable} : config))
    this.reloadRules(this.store.rules)
  }

  // What a person trusts and blocks

  getUserData(): SecurityEngineUserData {
    return this.store.userData
  }

  updateUserData(userData: SecurityEngineUserData) {
    this.store.userData = userData
  }

  getOriginWhitelist(): string[] {
    return this.store.userData.originWhitelist
  }

  getOriginBlacklist(): string[] {
    return this.store.userData.originBlacklist
  }

  // An entry that joins a list leaves the opposite one first.

  addOriginWhitelist(origin: string) {
    this.removeOriginBlacklist(origin)
    this.#addText('originWhitelist', origin)
  }

  addOriginBlacklist(origin: string) {
    this.removeOriginWhitelist(origin)
    this.#addText('originBlacklist', origin)
  }

  addAddressWhitelist(address: string) {
    this.removeAddressBlacklist(address)
    this.#addText('addressWhitelist', address)
  }

  addAddressBlacklist(address: string) {
    this.removeAddressWhitelist(address)
    this.#addText('addressBlacklist', address)
  }

  /** A block warns on every chain, so it is lifted on all of them. Trust holds for one chain only. */
  addContractWhitelist(contract: ContractEntry) {
    this.removeContractBlacklistFromAllChains(contract)
    this.#addContract('contractWhitelist', contract)
  }

  /**
   * Lifts trust on this chain only. With trust on chain A and a new block on chain B, the entry
   * for A stays, and the approval rules can then find the spender both trusted and blocked
   * elsewhere on A.
   */
  addContractBlacklist(contract: ContractEntry) {
    this.removeContractWhitelist(contract)
    this.#addContract('contractBlacklist', contract)
  }

  removeOriginWhitelist(origin: string) {
    this.#removeText('originWhitelist', origin)
  }

  removeOriginBlacklist(origin: string) {
    this.#removeText('originBlacklist', origin)
  }

  removeAddressWhitelist(address: string) {
    this.#removeText('addressWhitelist', address)
  }

  removeAddressBlacklist(address: string) {
    this.#removeText('addressBlacklist', address)
  }

  removeContractWhitelist(contract: ContractEntry) {
    this.#removeContracts('contractWhitelist', known => isSameContract(known, contract))
  }

  removeContractBlacklist(contract: ContractEntry) {
    this.#removeContracts('contractBlacklist', known => isSameContract(known, contract))
  }

  removeContractBlacklistFromAllChains({address}: Pick<ContractEntry, 'address'>) {
    this.#removeContracts('contractBlacklist', known => isSameAddress(known.address, address))
  }

  #addText(list: TextList, text: string) {
    const entry = text.toLowerCase()
    const {userData} = this.store
    // The exact comparison relies on stored entries being in lower case, so lists that arrive
    // through updateUserData must be in lower case too.
    if (!userData[list].includes(entry)) this.store.userData = {...userData, [list]: [...userData[list], entry]}
  }

  #removeText(list: TextList, text: string) {
    const entry = text.toLowerCase()
    const {userData} = this.store
    // Lowers the stored side as well, so an entry saved in mixed case is still found, and
    // duplicates leave together.
    const others = userData[list].filter(known => known.toLowerCase() !== entry)
    // The filter returns a new array even when nothing matched, so the lengths decide whether
    // there is a change to store.
    if (others.length < userData[list].length) this.store.userData = {...userData, [list]: others}
  }

  #addContract(list: ContractList, contract: ContractEntry) {
    const {userData} = this.store
    if (userData[list].some(known => isSameContract(known, contract))) return
    // Lowers the address on a copy, which leaves the caller's object as it was.
    const entry = {...contract, address: contract.address.toLowerCase()}
    this.store.userData = {...userData, [list]: [...userData[list], entry]}
  }

  #removeContracts(list: ContractList, isGone: (contract: ContractEntry) => boolean) {
    const {userData} = this.store
    const others = userData[list].filter(known => !isGone(known))
    if (others.length < userData[list].length) this.store.userData = {...userData, [list]: others}
  }
}

/**
 * Keeps only what a person can change. The measuring function, texts and default thresholds come
 * from the built-in rule at each merge.
 */
function configOf({id, enable, customThreshold}: SecurityRule): RuleConfig {
  return {id, enable, customThreshold}
}

/** The built-in rules with what the person set laid over them. Settings of rules that are gone fall away. */
function mergeRules(configs: readonly RuleConfig[]): SecurityRule[] {
  return defaultRules.map(rule => {
    const config = configs.find(({id}) => id === rule.id)
    // A saved entry replaces both fields, so one without a customThreshold leaves the rule on its
    // defaults. A rule without an entry is passed on as the built-in object itself, which must
    // therefore not be mutated.
    return config ? {...rule, enable: config.enable, customThreshold: config.customThreshold} : rule
  })
}

export function isSameContract(a: ContractEntry, b: ContractEntry): boolean {
  return isSameAddress(a.address, b.address) && a.chainId === b.chainId
}
