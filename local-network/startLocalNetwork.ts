import {join} from 'node:path'
import {fileURLToPath} from 'node:url'
import {BridgeRelayer} from './api/bridges/BridgeRelayer'
import {rpcUrl} from './api/endpoints/chains'
import {GasAccounts} from './api/sponsors/GasAccounts'
import {CHAINS, type ChainFacts, CUSTOM_CHAIN} from './chain/catalog'
import {compileContracts} from './chain/compileContracts'
import {keepState} from './chain/keepState'
import {type LocalChain, startLocalChain} from './chain/LocalChain'
import {AnswerRules} from './control/AnswerRules'
import {startDapps} from './dapps/startDapps'
import {listen} from './http/listen'
import {Orders} from './onramp/Orders'

export const DEFAULT_PORT = 8700
const STATE = fileURLToPath(new URL('../.local/chains', import.meta.url))

export interface LocalNetworkOptions {
  /** Of the remote API; the next free one if it is taken, any if it is 0. */
  port?: number
  /** The chains go on from where the network on the same port last stopped. */
  keepChains?: boolean
}

export interface LocalNetwork {
  /** Base of the remote API. */
  apiUrl: string
  testnetApiUrl: string
  /** Base of the published JSON lists. */
  staticUrl: string
  /** Node of each chain, by chain id. */
  rpcUrls: Record<number, string>
  /** The sample shop, club and phishing site, each on an origin of its own. */
  dappUrls: string[]
  /** A search engine that finds them. */
  searchUrl: string
  stop(): Promise<void>
}

/** Starts the outside world on this machine: chains, remote API, static lists and sample dapps. */
export async function startLocalNetwork({
  port = DEFAULT_PORT,
  keepChains = false,
}: LocalNetworkOptions = {}): Promise<LocalNetwork> {
  const stops: (() => Promise<unknown>)[] = []
  const stop = async () => {
    for (const stopOne of stops.splice(0)) await stopOne()
  }
  try {
    // The port comes first: whoever has it owns the chains that were kept for it.
    const server = await listen(port)
    stops.push(server.close)
    const contracts = await compileContracts()
    const folder = join(STATE, String(server.port))
    const starts = new Map<ChainFacts, Promise<LocalChain>>()
    const startOnce = (facts: ChainFacts) => {
      const file = join(folder, `${facts.id}-${contracts.version}.json`)
      const start = starts.get(facts) ?? startLocalChain(facts, contracts, keepChains ? keepState(file) : undefined)
      starts.set(facts, start)
      return start
    }
    stops.push(async () => {
      const ended = await Promise.allSettled(starts.values())
      for (const start of ended) if (start.status === 'fulfilled') await start.value.stop()
    })
    const chains = await Promise.all(CHAINS.map(startOnce))
    const relayer = new BridgeRelayer(chains)
    // It must end before the chains do.
    stops.unshift(() => relayer.stop())
    const orders = new Orders()
    stops.unshift(async () => orders.stop())
    const dapps = await startDapps(port && server.port + 1, server.url)
    stops.push(dapps.stop)

    const world = {
      url: server.url,
      chains,
      customChain: () => startOnce(CUSTOM_CHAIN),
      dapps: dapps.dapps,
      gasAccounts: new GasAccounts(),
      relayer,
      orders,
      tamperings: new Map(),
      functionNames: contracts.functionNames,
    }
    // Only now: it reads the build settings, which the caller may have written a moment ago.
    const {createRequestHandler} = await import('./api/createRequestHandler')
    server.answerWith(createRequestHandler(world, new AnswerRules()))
    return {
      apiUrl: server.url,
      testnetApiUrl: `${server.url}/testnet`,
      staticUrl: `${server.url}/static`,
      rpcUrls: Object.fromEntries([...CHAINS, CUSTOM_CHAIN].map(chain => [chain.id, rpcUrl(world, chain)])),
      dappUrls: dapps.dapps.map(({url}) => url),
      searchUrl: dapps.searchUrl,
      stop,
    }
  } catch (error) {
    await stop()
    throw error
  }
}
