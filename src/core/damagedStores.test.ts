/*
 * Starts every service of the container twice, first over sound stores and then over damaged ones,
 * and compares which questions still get an answer. `STORED` holds the sound sample, and each case
 * of the table at the end turns every entry of it into a damaged one. `startAndAsk` writes the
 * entries, loads the container afresh and calls the methods that `questionsOf` finds by name. Only
 * whether a call succeeds is compared, not what it returns. A service that throws while it starts
 * rejects the import of the container, and so fails the whole case.
 */
import {expect, it, vi} from 'vitest'
import {isRecord} from '@/core/foundation/isRecord'
import type {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'

/**
 * As the key type of `STORED`, this makes the type check demand a sample for each store name, so a
 * new store can't be left out of the test.
 */
type StoreName = keyof typeof APP_STORE_NAMES

const ADDRESS = '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266'
const SITE = 'https://play.example'
/**
 * The test fakes timers but not the clock, so entries with this stamp are no older than the run
 * when the services read them.
 */
const NOW = Date.now()
const account = {address: ADDRESS, type: 'Watch Address', brandName: 'Watch Address'}
const token = {id: 'eth', chain: 'eth'}
const push = {address: ADDRESS, chainId: 1, hash: '0x1'}
const trade = {...push, fromToken: token, toToken: token}
const contract = {address: ADDRESS, chainId: 'eth'}
const managed = {chainId: 'eth', tokenId: 'eth'}
const site = {url: `${SITE}/`, name: 'Play', createdAt: NOW}
const chain = {id: 1, hex: '0x1', network: '1', enum: 'ETH', serverId: 'eth', name: 'Ethereum', logo: ''}
const deposit = {account_id: ADDRESS, user_addr: ADDRESS, tx_id: '0x1', chain_id: 'eth', amount: 1, nonce: 1}

/** What a wallet in use has stored, one entry in each list and map. */
const STORED: Record<StoreName, Record<string, unknown>> = {
  bridge: {selectedChain: 'ETH', selectedFromToken: token, openBridgeHistoryTs: {[ADDRESS]: 1}},
  browserHistory: {browserHistory: {[SITE]: {origin: SITE, createdAt: NOW}}},
  rpc: {
    customRPC: {ETH: {url: 'http://127.0.0.1:1', enable: true}},
    defaultRPC: {eth: {chainId: 'eth', rpcUrl: ['http://127.0.0.1:1']}},
    defaultRPCLastUpdateAt: NOW,
  },
  customTestnet: {
    customTestnet: {5: {id: 5, name: 'Mine', rpcUrl: 'http://127.0.0.1:1', nativeTokenSymbol: 'M', scanLink: ''}},
    customTokenList: [{chainId: 5, id: ADDRESS, symbol: 'T', decimals: 18}],
  },
  dapps: {dapps: {[SITE]: {origin: SITE, name: 'Play', isConnected: true, isFavorite: true, currentAccount: account}}},
  gasAccount: {sig: '0x1', accountId: ADDRESS, account, lastDepositAccount: account, unreportedDeposits: [deposit]},
  HDKeyRingLastAddAddrTime: {'0xpublic': 1},
  preference: {
    currentAccount: account,
    tempCurrentAccount: account,
    pinAddresses: [account],
    pinedQueue: [managed],
    foldTokens: [managed],
    customizedToken: [{address: ADDRESS, chain: 'eth'}],
    gasCache: {1: {lastTimeSelect: 'gasLevel', gasLevel: 'fast'}},
    addressSortStore: {search: 'a', sortType: 'usd', lastCurrentRecordTime: 1},
    tokenManageSettingMap: {[ADDRESS]: {pinedQueue: [managed]}},
    autoLockTime: 5,
    locale: 'en',
  },
  FernoPoints: {signatures: {[ADDRESS]: '0x1'}},
  securityEngine: {
    userData: {originBlacklist: [SITE], contractWhitelist: [contract], contractBlacklist: [contract]},
    rules: [{id: '1001', enable: false, customThreshold: {}}],
  },
  swap: {selectedChain: 'ETH', selectedDex: 'x', recentToTokens: [token], openSwapHistoryTs: {[ADDRESS]: 1}},
  transactionBroadcastWatcher: {pendingTx: {a: {reqId: 'a', address: ADDRESS, chainId: 1, nonce: '1'}}},
  txHistory: {
    transactions: [{...push, nonce: 1, rawTx: {chainId: 1, from: ADDRESS, gasPrice: '0x1'}, isPending: true}],
    swapTxHistory: [trade],
    sendTxHistory: [{...push, token}],
    bridgeTxHistory: [{...trade, fromChainId: 1, status: 'fromSuccess'}],
    successList: [`${ADDRESS}-0x1`],
  },
  transactions: {pendingTx: {[`${ADDRESS}_1_ETH`]: {nonce: '1', hash: '0x1', chain: 'ETH', createdTime: 1}}},
  whitelist: {enabled: true, whitelists: [ADDRESS]},
  contactBook: {
    contacts: {[ADDRESS]: {address: ADDRESS, name: 'Me'}},
    aliases: {[ADDRESS]: {address: ADDRESS, alias: 'Me'}},
  },
  offlineChain: {closeTipsChains: ['eth']},
  browser: {
    browserTabs: {activeTabId: 'a', tabs: [{id: 'a', url: SITE, initialUrl: SITE, openTime: 1}]},
    browserHistory: {ids: [site.url], entities: {[site.url]: site}},
    browserBookmarks: {ids: [site.url], entities: {[site.url]: site}},
    config: {isMigrated: false},
  },
  syncChain: {data: {chains: [chain], updatedAt: NOW}},
  openapi: {api: {host: 'http://127.0.0.1:1'}},
  metamaskMode: {data: {sites: ['play.example'], updatedAt: NOW}},
}

/** The value with one part missing or null, for each part at any depth. */
function damagesOf(value: unknown): unknown[] {
  // For a list, `with` copies it and swaps one element, so the sample itself stays whole. `[{id:
  // 1}]` gives `[null]`, `[{id: undefined}]` and `[{id: null}]`.
  if (Array.isArray(value)) {
    return value.flatMap((part, index) => [null, ...damagesOf(part)].map(damaged => value.with(index, damaged)))
  }
  // A plain value has no parts, which ends the recursion. Its parent already replaces it with
  // null.
  if (!isRecord(value)) return []
  // `undefined` stands for the missing field. A token with `id` and `chain` gives four damages,
  // two for each field.
  return Object.entries(value).flatMap(([key, part]) =>
    [undefined, null, ...damagesOf(part)].map(damaged => ({...value, [key]: damaged})),
  )
}

/** Each list and map with all damages of its entries beside the entries. */
function amongDamaged(value: unknown): unknown {
  // The sound entry stays in the list among its damaged copies, so a service has to pass over the
  // bad ones and still use the good one. A list of one token grows to six entries: null, the token
  // and its four damages.
  if (Array.isArray(value)) return [null, ...value.flatMap(part => [amongDamaged(part), ...damagesOf(part)])]
  if (!isRecord(value)) return value
  // A map needs a new key for each damaged entry, so the index is added to the sound key: `eth` is
  // joined by `eth0` with null, then `eth1` and so on. Records are treated like maps, so a token
  // also gains the surplus fields `id0` and `chain0`.
  const damaged = Object.entries(value).flatMap(([key, part]) =>
    [null, ...damagesOf(part)].map((each, index) => [`${key}${index}`, each]),
  )
  // The damaged entries are assigned last and would replace a sound one of the same name, so no
  // key in `STORED` may equal another key with an index added.
  return Object.assign({}, withParts(value, amongDamaged), Object.fromEntries(damaged))
}

/**
 * Goes one level deep; nesting two calls reaches the parts of each field. A value that is no
 * record is handed to `change` whole: in the third case `selectedChain` itself becomes null, while
 * `openBridgeHistoryTs` keeps its address with null under it.
 */
function withParts(value: unknown, change: (part: unknown) => unknown): unknown {
  if (!isRecord(value)) return change(value)
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, change(part)]))
}

/** Starts all services over these stores. Gives what they answer to the questions that an address is enough for. */
async function startAndAsk(stores: [string, unknown][]): Promise<string[]> {
  // Without the reset the second run would get the modules of the first from the cache, with
  // services that have already read the sound stores.
  vi.resetModules()
  const {appStorage} = await import('@/core/foundation/storage/appStorage')
  const {credentialStorage} = await import('@/core/foundation/storage/credentialStorage')
  // Both storages get all entries, so a service finds its own in whichever of the two it reads.
  // This must be done before the container is imported, because services read their stores as they
  // are constructed.
  for (const storage of [appStorage, credentialStorage]) {
    storage.clearAll()
    for (const [name, entry] of stores) storage.setItem(name, entry)
  }
  const answered: string[] = []
  for (const [name, service] of Object.entries(await import('./container'))) {
    for (const question of questionsOf(service)) {
      // The async wrapper turns an exception thrown at once into a rejection, so both kinds of
      // failure end in the `catch` below and merely leave the question out.
      const ask = async () => Reflect.get(service, question).call(service, ADDRESS)
      await ask()
        .then(() => answered.push(`${name}.${question}`))
        .catch(() => {})
    }
  }
  return answered
}

function questionsOf(service: object): string[] {
  const methods = []
  // Methods live on the prototypes, those of base classes included. The walk stops before
  // `Object.prototype`, whose `hasOwnProperty` and `isPrototypeOf` would otherwise pass the filter
  // below.
  for (let type = Object.getPrototypeOf(service); type !== Object.prototype; type = Object.getPrototypeOf(type)) {
    methods.push(...Object.getOwnPropertyNames(type))
  }
  // The capital after the prefix keeps out names that merely begin with the same letters, such as
  // `issue`.
  return methods.filter(name => /^(get|list|is|has)[A-Z]/.test(name))
}

it.each<{fault: string; damage: (entry: unknown) => unknown}>([
  {fault: 'An entry that lacks something', damage: amongDamaged},
  {fault: 'A field that is null', damage: entry => withParts(entry, () => null)},
  {fault: 'A part of a field that is null', damage: entry => withParts(entry, field => withParts(field, () => null))},
  {fault: 'A field without its parts', damage: entry => withParts(entry, field => (isRecord(field) ? {} : field))},
])(
  '$fault costs its own part, never the start of the app or another answer',
  async ({damage}) => {
    // Periodic work, such as the interval of `MetamaskModeService`, never fires during the test,
    // while promises and the clock run as usual.
    vi.useFakeTimers({toFake: ['setTimeout', 'setInterval']})
    const stores = Object.entries(STORED)
    const answered = await startAndAsk(stores)
    // Without enough answers in the sound run, the comparison below would pass with nothing to
    // compare.
    expect(answered.length).toBeGreaterThan(100)
    // All stores are damaged at once, each as a whole entry.
    const stillAnswered = await startAndAsk(stores.map(([name, entry]) => [name, damage(entry)]))
    // Only lost answers count. A question that fails over sound stores too is not held against the
    // damage.
    expect(answered.filter(question => !stillAnswered.includes(question))).toEqual([])
  },
  120_000,
)
