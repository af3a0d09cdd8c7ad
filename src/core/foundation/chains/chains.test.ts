/*
 * Exercises the chain registry, the look-ups on it, the conversion of custom and published
 * networks, and the order of the chain selector. The registry keeps one pair of lists for the
 * whole module, so the look-up tests first put in the lists they need with `updateChainStore`, and
 * a hook restores the built-in table afterwards. The selector tests pass their own mainnet list
 * instead.
 */
import * as published from 'viem/chains'
import {afterEach, describe, expect, it, vi} from 'vitest'
import {EVENT_UPDATE_CHAIN_LIST, eventBus} from '../events/eventBus'
import {appStorage} from '../storage/appStorage'
import type {Chain} from './Chain'
import {getCHAIN_ID_LIST, getChainList, updateChainStore} from './chainRegistry'
import {CHAINS, CHAINS_ENUM} from './chainTable'
import {createTestnetChain} from './createTestnetChain'
import {findChain, findChainByEnum, isTestnet, isTestnetChainId, tokenIdOn} from './findChain'
import {searchChains, varyAndSortChainItems} from './sortChains'
import {supportedChainToChain} from './supportedChainToChain'

/**
 * The id is given as text, as a person may enter it, and becomes the number 5.
 */
const testnet = createTestnetChain({id: '5', name: 'R&D net', rpcUrl: 'http://localhost', nativeTokenSymbol: 'TST'})

// Without this, a list that one test puts in would still be there for the next.
afterEach(() => updateChainStore({mainnetList: Object.values(CHAINS), testnetList: []}))

describe('the built-in table', () => {
  it('names each chain by five keys that no other chain has', () => {
    const chains = Object.values(CHAINS)
    for (const key of ['id', 'enum', 'serverId', 'hex', 'network'] as const) {
      // A set drops duplicates, so its size equals the number of chains only if no two share the
      // key.
      expect(new Set(chains.map(chain => chain[key])).size, key).toBe(chains.length)
    }
    for (const [name, chain] of Object.entries(CHAINS)) expect(chain.enum).toBe(name)
    for (const name of Object.values(CHAINS_ENUM)) expect(CHAINS[name].enum).toBe(name)
  })

  it('agrees with the published chain ids and coins', () => {
    // Symbols are compared without regard to case, but id and decimals must match exactly.
    const agrees = ({id, nativeTokenSymbol, nativeTokenDecimals}: Chain) =>
      Object.values(published).some(
        chain =>
          chain.id === id &&
          chain.nativeCurrency.symbol.toUpperCase() === nativeTokenSymbol.toUpperCase() &&
          chain.nativeCurrency.decimals === nativeTokenDecimals,
      )
    const strangers = Object.values(CHAINS).filter(chain => !agrees(chain))
    // Two old chains that the library does not know.
    expect(strangers.map(chain => chain.enum)).toEqual(['ROSE', 'HECO'])
  })
})

it.each([
  {query: {enum: 'CUSTOM_5'}, found: 5},
  {query: {id: '5'}, found: 5},
  {query: {id: '0x5'}, found: 5},
  {query: {id: 0}, found: undefined},
  {query: {}, found: undefined},
  {query: {serverId: 'ETH'}, found: undefined},
  {query: {hex: '0x38'}, found: 56},
  {query: {networkId: '137'}, found: 137},
  {query: {enum: 'BSC', serverId: 'eth'}, found: 1},
])('finds $found for $query', ({query, found}) => {
  // Text ids go through `Number`, so '5' and '0x5' both give 5, while an id of 0 counts as not
  // given. Server ids are compared with their case, so 'ETH' finds nothing. With both BSC and eth
  // in the query, the order of the list decides, not that of the keys: Ethereum comes first.
  updateChainStore({testnetList: [testnet]})
  expect(findChain(query)?.id).toBe(found)
})

it('has a network once, by all its names, while the published list has it too', () => {
  // A published chain with the id of the custom network but other names. CUSTOM_5 and custom_5
  // still lead to it, because the number in such a name is looked up as an id.
  const five = {...CHAINS.ETH, id: 5, enum: 'FIVE', serverId: 'five', nativeTokenAddress: 'five'}
  updateChainStore({testnetList: [testnet], mainnetList: [CHAINS.ETH, five]})
  expect(getChainList('testnet')).toEqual([])
  expect([findChain({enum: 'CUSTOM_5'}), findChain({serverId: 'custom_5'})]).toEqual([five, five])
  // Only names of the form custom_5 are translated to the chain's own coin. Other token ids, such
  // as '0x5', come back unchanged.
  expect([tokenIdOn(five, 'custom_5'), tokenIdOn(five, '0x5')]).toEqual(['five', '0x5'])
  // The custom network was only hidden when the lists were read, never removed, so it is back once
  // the published list drops id 5.
  updateChainStore({mainnetList: [CHAINS.ETH]})
  expect(findChain({serverId: 'custom_5'})).toBe(testnet)
})

it('falls back to another chain only when asked', () => {
  expect(findChainByEnum('NONE')).toBeNull()
  expect(findChainByEnum('', {fallback: true})?.enum).toBe('ETH')
  expect(findChainByEnum('NONE', {fallback: 'BSC'})?.enum).toBe('BSC')
  // A fallback that is itself unknown ends at Ethereum.
  expect(findChainByEnum('NONE', {fallback: 'ALSO_NONE'})?.enum).toBe('ETH')
  expect([isTestnet(''), isTestnetChainId(0), isTestnetChainId(1)]).toEqual([false, false, false])
})

it('replaces only the list that is given and tells about it', () => {
  const heard = vi.fn()
  // `once` also keeps the update in the hook after the test from reaching this listener.
  eventBus.once(EVENT_UPDATE_CHAIN_LIST, heard)
  updateChainStore({testnetList: [testnet]})
  expect(heard).toHaveBeenCalledWith({testnetList: [testnet]})
  expect(getChainList('mainnet')).toHaveLength(Object.keys(CHAINS).length)
  expect(getCHAIN_ID_LIST().get('custom_5')).toBe(testnet)
})

it('starts with the last published list, or with the built-in table when that is damaged', async () => {
  // The registry reads the stored list only while its module loads. Each call therefore stores a
  // list, clears the module cache and imports the registry anew. The mock hands the new copy the
  // same storage object that was just written to.
  const firstList = async (chains: unknown) => {
    appStorage.setItem('syncChain', {data: {chains}})
    vi.resetModules()
    vi.doMock('../storage/appStorage', () => ({appStorage}))
    return (await import('./chainRegistry')).getChainList('mainnet').map(chain => chain.enum)
  }
  expect(await firstList([CHAINS.ETH, {...CHAINS.BSC, enum: 'NEW'}])).toEqual(['ETH', 'NEW'])
  // Neither entry has the id, enum and server id that a chain needs, so nothing is left of the
  // list and the built-in table is used.
  expect(await firstList([null, {name: 'x'}])).toHaveLength(Object.keys(CHAINS).length)
  appStorage.removeItem('syncChain')
})

it('draws a logo for a testnet without letting its name into the picture as markup', () => {
  // The logo is URI-encoded, so it is decoded before its markup can be compared.
  const picture = decodeURIComponent(createTestnetChain({...testnet, name: '<a>'}).logo)
  expect(picture).toContain('>&lt;a&gt;</text>')
  expect(testnet).toMatchObject({id: 5, hex: '0x5', enum: 'CUSTOM_5', serverId: 'custom_5', isTestnet: true})
})

it('keeps the enum of chains it knows when it converts a published chain', () => {
  const item = {name: 'Polygon', native_token: {id: 'matic', symbol: 'POL', decimals: 18}}
  // 137 is 8 × 16 + 9, hence the hex 0x89. The enum comes from the known chain, not from the
  // server id 'matic'.
  expect(supportedChainToChain({...item, id: 'matic', community_id: 137})).toMatchObject({
    enum: 'POLYGON',
    serverId: 'matic',
    hex: '0x89',
  })
  expect(supportedChainToChain({...item, id: 'brandnew', community_id: 4711}).enum).toBe('BRANDNEW')
})

// Each item shares just one key with Ethereum and contradicts it in another, so a single match
// must be enough to keep all its keys and its coin.
it.each([
  {lie: 'chain id', item: {id: 'eth', community_id: 56}},
  {lie: 'server id', item: {id: 'new', community_id: 1}},
  {lie: 'name', item: {id: 'new', community_id: 4711, enum: 'ETH'}},
])('lets a published list change the look of Ethereum, but not its $lie or its coin', ({item}) => {
  const coin = {id: '0xfake', symbol: 'FAKE', decimals: 6}
  const {logo, whiteLogo} = CHAINS.ETH
  const published = supportedChainToChain({...item, name: 'Mainnet', native_token: coin})
  // The logos are set back to the built-in ones, so the comparison leaves them out.
  expect({...published, logo, whiteLogo}).toEqual({
    ...CHAINS.ETH,
    name: 'Mainnet',
    nativeTokenLogo: '',
    scanLink: '',
    eip: {1559: false},
  })
})

describe('the chain selector', () => {
  const {ETH, BSC, BASE, OP, ZORA} = CHAINS
  const enums = (chains: Chain[]) => chains.map(chain => chain.enum)
  // Out of order on purpose. The severity of 1 puts BSC behind the others, whatever its name.
  const mainnetList = [ZORA, OP, BASE, {...BSC, severity: 1}, ETH]

  it('puts pinned chains and balances first, unsupported ones last', () => {
    const sorted = varyAndSortChainItems({
      mainnetList,
      pinned: ['OP', 'BSC'],
      supportChains: ['ETH', 'OP', 'BASE'],
      matteredChainBalances: {eth: {usd_value: 1}, base: {usd_value: 9}},
    })
    // OP is pinned and can be chosen. BASE and ETH follow by value, 9 before 1. BSC is pinned but
    // unsupported, so it closes this list, while ZORA, neither pinned nor supported, goes to the
    // other.
    expect(enums(sorted.matteredList)).toEqual(['OP', 'BASE', 'ETH', 'BSC'])
    expect(enums(sorted.unmatteredList)).toEqual(['ZORA'])
    // An empty list of supported chains disables none.
    const all = varyAndSortChainItems({mainnetList, pinned: [], supportChains: [], matteredChainBalances: {}})
    expect(enums(all.unmatteredList)).toEqual(['BASE', 'ETH', 'OP', 'ZORA', 'BSC'])
  })

  it('finds chains by name, enum or coin, whatever the case', () => {
    const search = (searchKeyword: string) => enums(searchChains({list: mainnetList, pinned: ['BASE'], searchKeyword}))
    expect(search(' BNB ')).toEqual(['BSC'])
    // The first three match by their coin. BASE leads because it is pinned, and the rest keep the
    // order of the list.
    expect(search('eth')).toEqual(['BASE', 'ZORA', 'OP', 'ETH'])
    // A blank keyword gives every chain but the pinned one.
    expect(search(' ')).toEqual(['ZORA', 'OP', 'BSC', 'ETH'])
  })
})
