import {isRecord} from '@/core/foundation/isRecord'
import {CUSTOM_CHAIN} from '../chain/catalog'
import {extensionPage} from '../extension/extensionPage'
import {answerOnrampPage} from '../onramp/onrampPages'
import {safeAnswers} from '../safe/safeAnswers'
import {ApiError} from './ApiError'
import {Arguments} from './Arguments'
import type {Call} from './Call'
import {callNode} from './callNode'
import {checkSignature} from './checkSignature'
import type {Endpoint} from './Endpoint'
import {actionEndpoints} from './endpoints/actions'
import {addressEndpoints} from './endpoints/addresses'
import {approvalEndpoints} from './endpoints/approvals'
import {balanceEndpoints} from './endpoints/balances'
import {bridgeEndpoints} from './endpoints/bridges'
import {buyEndpoints} from './endpoints/buy'
import {chainEndpoints} from './endpoints/chains'
import {copyTradingEndpoints} from './endpoints/copyTrading'
import {curveEndpoints} from './endpoints/curves'
import {dappEndpoints} from './endpoints/dapps'
import {feedbackEndpoints} from './endpoints/feedback'
import {freeGasEndpoints} from './endpoints/freeGas'
import {gasEndpoints} from './endpoints/gas'
import {gasAccountEndpoints} from './endpoints/gasAccount'
import {historyEndpoints} from './endpoints/history'
import {portfolioEndpoints} from './endpoints/portfolio'
import {preExecutionEndpoints} from './endpoints/preExecution'
import {swapEndpoints} from './endpoints/swaps'
import {tokenSearchEndpoints} from './endpoints/tokenSearch'
import {tokenEndpoints} from './endpoints/tokens'
import {transactionEndpoints} from './endpoints/transactions'
import {explore} from './explore'
import {readStaticFile} from './staticFiles'
import {findNode, type World} from './World'
import {welcomeOwners} from './welcomeOwners'

/** Published to everybody: a wallet also reads it without signing. */
const UNSIGNED = 'GET /v1/chainrpc'

export interface Answer {
  status?: number
  type?: string
  body: string | Buffer
}

export const json = (value: unknown, status = 200): Answer => ({status, body: JSON.stringify(value) ?? 'null'})

/** The answers of the remote API, the chains' nodes, the explorer and the published files. */
export function createAnswers(world: World): (call: Call) => Promise<Answer> {
  const endpoints = new Map<string, Endpoint>(
    Object.entries({
      ...actionEndpoints(world),
      ...addressEndpoints(world),
      ...approvalEndpoints(world),
      ...balanceEndpoints(world),
      ...bridgeEndpoints(world),
      ...buyEndpoints(world),
      ...chainEndpoints(world),
      ...copyTradingEndpoints(world),
      ...curveEndpoints(world),
      ...dappEndpoints(world),
      ...feedbackEndpoints,
      ...freeGasEndpoints(world),
      ...gasEndpoints(world),
      ...gasAccountEndpoints(world),
      ...historyEndpoints(world),
      ...portfolioEndpoints(world),
      ...preExecutionEndpoints(world),
      ...swapEndpoints(world),
      ...tokenEndpoints(world),
      ...tokenSearchEndpoints(world),
      ...transactionEndpoints(world),
    }),
  )

  async function answerEndpoint(call: Call): Promise<Answer> {
    const {verb, path, query, body} = call
    const route = `${verb} ${path}`
    const endpoint = endpoints.get(route)
    if (!endpoint) throw new ApiError(`there is no ${route}`, {code: 404, status: 404})
    if (route !== UNSIGNED) checkSignature(call)
    const args = new Arguments(verb === 'GET' ? query : isRecord(body) ? body : {})
    return json(await endpoint(args, String(call.headers.sig ?? '')))
  }

  async function answerOther({path, body}: Call): Promise<Answer | undefined> {
    const [, family, ...rest] = path.split('/')
    if (path === '/ping') return json('pong')
    if (path === '/extension') return {type: 'text/html', body: await extensionPage()}
    if (family === 'static') return readStaticFile(world, rest.join('/'))
    const chain = await findNode(world, Number(rest[0]))
    if (chain?.id === CUSTOM_CHAIN.id) await welcomeOwners(chain, body)
    if (chain && family === 'rpc') return json(await callNode(chain, body))
    const found = chain && family === 'scan' && (await explore(chain, rest[1], rest[2]))
    return found ? json(found) : undefined
  }

  const answerSafe = safeAnswers(world)
  return async call =>
    answerOnrampPage(world, call) ?? (await answerSafe(call)) ?? (await answerOther(call)) ?? answerEndpoint(call)
}
