import type {IncomingMessage, ServerResponse} from 'node:http'
import {isRecord} from '@/core/foundation/isRecord'
import {type AnswerRules, changed} from '../control/AnswerRules'
import {controlCommands} from '../control/controlCommands'
import {allowOrigins} from '../http/allowOrigins'
import {ApiError} from './ApiError'
import {Arguments} from './Arguments'
import {type Call, readCall, rpcMethodsOf} from './Call'
import {type Answer, createAnswers, json} from './createAnswers'
import type {World} from './World'

const CONTROL = '/control/'
const TESTNET = '/testnet/'

export function createRequestHandler(world: World, rules: AnswerRules) {
  const answer = createAnswers(world)
  /** The testnets' API is a server of its own with the same paths. It has no chains here. */
  const answerTestnet = createAnswers({...world, chains: []})
  const commands = controlCommands(world, rules)

  async function obey({path, headers, body}: Call): Promise<Answer> {
    const command = commands[path.slice(CONTROL.length)]
    if (!command) throw new ApiError(`there is no ${path}`, {code: 404, status: 404})
    // A page of another origin cannot send JSON without being allowed to, and nobody is.
    if (headers['content-type'] !== 'application/json') throw new ApiError('a command is JSON', {status: 415})
    await command(new Arguments(isRecord(body) ? body : {}))
    return json({})
  }

  /** Nothing if a test wants the connection to break. */
  async function answerAsTold(call: Call): Promise<Answer | undefined> {
    const rule = await rules.apply(call.path, rpcMethodsOf(call), call.query.chain_id)
    if (rule?.drop) return undefined
    if (rule?.body !== undefined || rule?.status) return json(rule.body ?? {}, rule.status)
    const usual = await answerAsUsual(call)
    if (rule?.losesAnswer) return undefined
    return rule?.change ? json(changed(JSON.parse(String(usual.body)), rule.change), usual.status) : usual
  }

  function answerAsUsual(call: Call): Promise<Answer> {
    if (!call.path.startsWith(TESTNET)) return answer(call)
    const below = (path: string) => path.slice(TESTNET.length - 1)
    return answerTestnet({...call, path: below(call.path), url: below(call.url)})
  }

  return async (request: IncomingMessage, response: ServerResponse) => {
    const isCommand = request.url?.startsWith(CONTROL) ?? false
    if (!isCommand && allowOrigins(request, response)) return
    const reply = await readCall(request)
      .then(isCommand ? obey : answerAsTold)
      // Nobody waits for an answer when the network is being stopped.
      .catch(error => (response.destroyed ? undefined : describeFailure(error, isCommand)))
    if (!reply) return void request.socket.destroy()
    const {status = 200, type = 'application/json', body} = reply
    response.writeHead(status, {'content-type': type, 'cache-control': 'no-store'}).end(body)
  }
}

/** Wallets read failures from the body of a reply, tests from its status. */
function describeFailure(error: unknown, isCommand: boolean): Answer {
  if (error instanceof ApiError) {
    const status = isCommand && error.status === 200 ? 400 : error.status
    return json({error_code: error.code, error_msg: error.message}, status)
  }
  console.error(error)
  return json({error_code: 500, error_msg: error instanceof Error ? error.message : String(error)}, 500)
}
