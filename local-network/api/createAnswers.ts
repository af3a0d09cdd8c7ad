import {isRecord} from '@/core/foundation/isRecord'
import {ApiError} from './ApiError'
import {Arguments} from './Arguments'
import type {Call} from './Call'
import {callNode} from './callNode'
import {checkSignature} from './checkSignature'
import type {Endpoint} from './Endpoint'
import {addressEndpoints} from './endpoints/addresses'
import {balanceEndpoints} from './endpoints/balances'
import {chainEndpoints} from './endpoints/chains'
import {dappEndpoints} from './endpoints/dapps'
import {gasEndpoints} from './endpoints/gas'
import {historyEndpoints} from './endpoints/history'
import {tokenEndpoints} from './endpoints/tokens'
import {transactionEndpoints} from './endpoints/transactions'
import {explore} from './explore'
import {readStaticFile} from './staticFiles'
import type {World} from './World'

/** Published to everybody: a wallet also reads it without signing. */
const UNSIGNED = 'GET /v1/chainrpc'

export interface Answer {
  status?: number
  type?: string
  body: string
}

export const json = (value: unknown, status = 200): Answer => ({status, body: JSON.stringify(value) ?? 'null'})

/** The answers of the remote API, the chains' nodes, the explorer and the published files. */
export function createAnswers(world: World): (call: Call) => Promise<Answer> {
  const endpoints = new Map<string, Endpoint>(
    Object.entries({
      ...addressEndpoints(world),
      ...balanceEndpoints(world),
      ...chainEndpoints(world),
      ...dappEndpoints(world),
      ...gasEndpoints(world),
      ...historyEndpoints(world),
      ...tokenEndpoints(world),
      ...transactionEndpoints(world),
    }),
  )
  const findChain = (id?: string) => world.chains.find(chain => String(chain.id) === id)

  async function answerEndpoint(call: Call): Promise<Answer> {
    const {verb, path, query, body} = call
    const route = `${verb} ${path}`
    const endpoint = endpoints.get(route)
    if (!endpoint) throw new ApiError(`there is no ${route}`, {code: 404, status: 404})
    if (route !== UNSIGNED) checkSignature(call)
    return json(await endpoint(new Arguments(verb === 'GET' ? query : isRecord(body) ? body : {})))
  }

  async function answerOther({path, body}: Call): Promise<Answer | undefined> {
    const [, family, ...rest] = path.split('/')
    if (path === '/ping') return json('pong')
    if (family === 'static') return readStaticFile(world, rest.join('/'))
    const chain = findChain(rest[0])
    if (chain && family === 'rpc') return json(await callNode(chain, body))
    const found = chain && family === 'scan' && (await explore(chain, rest[1], rest[2]))
    return found ? json(found) : undefined
  }

  return async call => (await answerOther(call)) ?? answerEndpoint(call)
}
