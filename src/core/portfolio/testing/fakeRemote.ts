import {afterAll, afterEach, beforeAll, beforeEach, vi} from 'vitest'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {sleep} from '@/core/foundation/sleep'

/** What the remote API says about one address. A test changes it as it goes. */
interface RemoteAddress {
  address: string
  tokens: TokenItem[]
  /** The list that the remote API has cached on its side. */
  cachedTokens: TokenItem[]
  protocols: ComplexProtocol[]
  apps: ComplexProtocol[]
  nfts: NFTItem[]
  /** Parts that fail: "all", "apps", "nfts", or the id of a chain or project. */
  failing: string[]
  /** Milliseconds that each answer takes. */
  delay: number
  requests: number
}

/** For tests: a fake clock, an empty cache, and a remote API that knows the addresses made by the returned function. */
export function fakeRemote(): (holdings?: Partial<RemoteAddress>) => RemoteAddress {
  const remotes = new Map<string, RemoteAddress>()

  async function answer<Reply>(address: string, part: string, read: (remote: RemoteAddress) => Reply | undefined) {
    const remote = remotes.get(address.toLowerCase())
    if (!remote) throw new Error(`nobody knows ${address}`)
    remote.requests++
    const reply = remote.failing.includes('all') || remote.failing.includes(part) ? undefined : read(remote)
    if (remote.delay) await sleep(remote.delay)
    if (reply === undefined) throw new Error(`${part} is down`)
    return reply
  }

  beforeAll(async () => {
    await startTestCache()
    vi.useFakeTimers({toFake: ['Date', 'setTimeout', 'clearTimeout']})
  })
  afterAll(() => void vi.useRealTimers())
  afterEach(() => void vi.restoreAllMocks())
  beforeEach(() => {
    const chains = ['eth', 'bsc'].map((id, community_id) => ({id, community_id, name: id, logo_url: ''}))
    vi.spyOn(openapi, 'usedChainList').mockImplementation(id => answer(id, 'chains', () => chains))
    vi.spyOn(openapi, 'getCachedTokenList').mockImplementation(id => answer(id, 'cached', it => it.cachedTokens))
    vi.spyOn(openapi, 'listToken').mockImplementation((id, chain = '') =>
      answer(id, chain, it => it.tokens.filter(token => token.chain === chain)),
    )
    vi.spyOn(openapi, 'getComplexProtocolList').mockImplementation(id => answer(id, 'snapshot', it => it.protocols))
    vi.spyOn(openapi, 'getProtocol').mockImplementation(({addr, id}) =>
      answer(addr, id, it => it.protocols.find(protocol => protocol.id === id)),
    )
    vi.spyOn(openapi, 'getAppChainList').mockImplementation(id => answer(id, 'apps', ({apps}) => ({apps})))
    vi.spyOn(openapi, 'listNFT').mockImplementation(id => answer(id, 'nfts', it => it.nfts))
    vi.spyOn(openapi, 'collectionList').mockImplementation(({id}) => answer(id, 'collections', () => []))
  })

  return holdings => {
    const address = `0xAbC${remotes.size}`
    const lists = {tokens: [], cachedTokens: [], protocols: [], apps: [], nfts: [], failing: []}
    const remote = {address, ...lists, delay: 0, requests: 0, ...holdings}
    remotes.set(address.toLowerCase(), remote)
    return remote
  }
}
