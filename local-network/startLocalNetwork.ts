import {join} from 'node:path'
import {fileURLToPath} from 'node:url'
import {rpcUrl} from './api/endpoints/chains'
import {CHAINS} from './chain/catalog'
import {compileContracts} from './chain/compileContracts'
import {keepState} from './chain/keepState'
import {startLocalChain} from './chain/LocalChain'
import {AnswerRules} from './control/AnswerRules'
import {startDapps} from './dapps/startDapps'
import {listen} from './http/listen'

const DEFAULT_PORT = 8700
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
  /** Sample dapps, each on an origin of its own. */
  dappUrls: string[]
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
    const starts = CHAINS.map(facts => {
      const file = join(folder, `${facts.id}-${contracts.version}.json`)
      return startLocalChain(facts, contracts, keepChains ? keepState(file) : undefined)
    })
    stops.push(async () => {
      for (const start of await Promise.allSettled(starts)) if (start.status === 'fulfilled') await start.value.stop()
    })
    const chains = await Promise.all(starts)
    const dapps = await startDapps(port && server.port + 1)
    stops.push(dapps.stop)

    const world = {url: server.url, chains, dapps: dapps.dapps, functionNames: contracts.functionNames}
    // Only now: it reads the build settings, which the caller may have written a moment ago.
    const {createRequestHandler} = await import('./api/createRequestHandler')
    server.answerWith(createRequestHandler(world, new AnswerRules()))
    return {
      apiUrl: server.url,
      testnetApiUrl: `${server.url}/testnet`,
      staticUrl: `${server.url}/static`,
      rpcUrls: Object.fromEntries(chains.map(chain => [chain.id, rpcUrl(world, chain)])),
      dappUrls: dapps.dapps.map(({url}) => url),
      stop,
    }
  } catch (error) {
    await stop()
    throw error
  }
}
