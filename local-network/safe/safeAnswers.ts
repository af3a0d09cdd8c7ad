/*
 * Answers the HTTP calls of the Safe service and of the page that makes a Safe. A path is split
 * into chain, family, id and rest; the chain selects a SafeService and the other parts, with the
 * verb, select a route. Paths that belong to neither give undefined, so the caller can try
 * elsewhere, while an ApiError on the way becomes a JSON refusal.
 */
import {isRecord} from '@/core/foundation/isRecord'
import {ApiError} from '../api/ApiError'
import {Arguments} from '../api/Arguments'
import type {Call} from '../api/Call'
import type {Answer} from '../api/createAnswers'
import {findChainById, type World} from '../api/World'
import {createSafe} from './createSafe'
import {checksummed, SafeService} from './SafeService'
import {refuse} from './safeOnChain'
import {safePage} from './safePage'

/** The service's own names of the chains. */
const NAMES: Record<number, string> = {1: 'eth', 56: 'bnb'}
/**
 * For example, /safe-service/eth/api/v2/safes/0xab/multisig-transactions/ gives eth, v2/safes,
 * 0xab and multisig-transactions/.
 */
const SERVICE_PATH = /^\/safe-service\/(\w+)\/api\/(v\d\/[\w-]+)\/(\w+)\/(.*)$/

/** `id` is the Safe or the hash that the path names. */
type Route = (service: SafeService, id: string, args: Arguments) => unknown

/**
 * Keys are verb, family and rest, parted by blanks. Where the path ends after the id and its
 * slash, the rest is empty, so the blank at the end of the key is needed.
 */
const ROUTES: Partial<Record<string, Route>> = {
  'GET v2/safes multisig-transactions/': async (service, safe, args) =>
    page(await service.pendingTransactions(checksummed(safe), args.quantity('nonce__gte')), args),
  'POST v2/safes multisig-transactions/': (service, safe, args) => service.propose(checksummed(safe), args),
  'GET v2/multisig-transactions ': (service, hash) => service.transaction(hash),
  'POST v1/multisig-transactions confirmations/': (service, hash, args) =>
    service.confirm(hash, args.text('signature')),
  'GET v1/safes messages/': (service, safe, args) => page(service.messages(checksummed(safe)), args),
  'POST v1/safes messages/': (service, safe, args) =>
    service.addMessage(checksummed(safe), args.value('message'), args.text('signature')),
  'GET v1/messages ': (service, hash) => service.message(hash),
  'POST v1/messages signatures/': (service, hash, args) => service.signMessage(hash, args.text('signature')),
}

/** The Safe transaction service, and the page on which a person makes a Safe. Nothing for any other path. */
export function safeAnswers(world: World): (call: Call) => Promise<Answer | undefined> {
  // Made once, so the queues live on between calls. A chain without a name here cannot be reached
  // by any path.
  const services = new Map(world.chains.map(chain => [NAMES[chain.id], new SafeService(chain)]))

  async function answer({verb, path, query, body}: Call): Promise<Answer | undefined> {
    // A body that is not an object counts as having no arguments.
    const args = new Arguments(verb === 'GET' ? query : isRecord(body) ? body : {})
    if (path === '/safe' && verb === 'GET') return {type: 'text/html', body: safePage(world.chains)}
    if (path === '/safe') return {body: JSON.stringify({address: await makeSafe(world, args)})}

    const [, name, family, id = '', rest] = SERVICE_PATH.exec(path) ?? []
    // Must precede the refusals below, or foreign paths would get a 404 instead of being passed
    // on.
    if (!name) return undefined
    const service = services.get(name) ?? refuse(`no chain is called ${name}`, 404)
    const route = ROUTES[`${verb} ${family} ${rest}`] ?? refuse(`there is no ${verb} ${path}`, 404)
    const reply = await route(service, id, args)
    // Writes answer 201 with an empty body, whatever the route returned.
    return verb === 'GET' ? {body: JSON.stringify(reply)} : {status: 201, type: '', body: ''}
  }

  return call => answer(call).catch(asRefusal)
}

function makeSafe(world: World, args: Arguments) {
  const chains = args.values('chainIds').map(id => findChainById(world, Number(id)))
  // Each owner is wrapped in Arguments of its own, to reuse the address check there.
  const owners = args.texts('owners').map(owner => new Arguments({owner}).address('owner'))
  return createSafe(chains, {owners, threshold: args.number('threshold', 1), version: args.text('version')})
}

function page<Item>(all: Item[], args: Arguments) {
  const offset = args.number('offset', 0)
  const end = offset + args.number('limit', 20)
  // With 45 items and a limit of 20, offset 20 ends at 40 and names ?offset=40 as next; offset 40
  // ends at 60 and gives null.
  return {count: all.length, next: end < all.length ? `?offset=${end}` : null, results: all.slice(offset, end)}
}

/** Unlike the remote API, this service tells a failure by its status. */
function asRefusal(error: unknown): Answer {
  if (!(error instanceof ApiError)) throw error
  // An ApiError may carry status 200, which a client here would take for success, so it is sent as
  // 400.
  return {status: error.status === 200 ? 400 : error.status, body: JSON.stringify({nonFieldErrors: [error.message]})}
}
