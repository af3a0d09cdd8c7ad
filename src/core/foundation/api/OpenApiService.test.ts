/*
 * Sends requests through the real client to a small HTTP server on this machine, or through a fake
 * transport where a test must control the time. The server notes each request in `received` and
 * then lets `answer` reply, so a test sets `answer`, sends, and compares what arrived with what
 * came back. Both are reset before each test, along with a new client. One test talks to the
 * complete local network instead, to show that client and server agree.
 */
import type {IncomingMessage, ServerResponse} from 'node:http'
import {afterAll, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {changeLanguage} from '@/i18n'
import {LocalNetworkControl} from '../../../../local-network/control/LocalNetworkControl'
import {type LocalServer, listen} from '../../../../local-network/http/listen'
import {readBody} from '../../../../local-network/http/readBody'
import {startLocalNetwork} from '../../../../local-network/startLocalNetwork'
import {recovery} from '../connectivity/Recovery'
import type {Transport} from './fetchBody'
import {OpenApiService} from './OpenApiService'
import {SIGN_HDS, SignApiPlugin} from './SignApiPlugin'
import {computeSignature} from './signRequest'

interface Received {
  method: string
  url: URL
  headers: IncomingMessage['headers']
  body: Record<string, unknown> | undefined
}

const PURCHASE = {
  user_addr: '0xa',
  country_code: 'FR',
  usd_amount: 50,
  receive_token_uuid: 'eth:eth',
  currency_code: 'EUR',
}

/**
 * `count` is the number of requests received so far, this one included, so an answer can change
 * from the first to the second.
 */
type Answer = (response: ServerResponse, count: number) => void

let server: LocalServer
let client: OpenApiService
let received: Received[] = []
let answer: Answer

const json =
  (body: unknown): Answer =>
  response =>
    response.writeHead(200, {'content-type': 'application/json'}).end(JSON.stringify(body))

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so test runs do not collide.
  server = await listen(0)
  server.answerWith(async (request, response) => {
    const text = await readBody(request)
    // Noted before answering, so a request can be examined even when its reply makes the client
    // fail. A GET has no text to parse and is noted without a body.
    received.push({
      method: request.method ?? '',
      url: new URL(request.url ?? '', server.url),
      headers: request.headers,
      body: text ? JSON.parse(text) : undefined,
    })
    answer(response, received.length)
  })
})
afterAll(() => server.close())

beforeEach(() => {
  received = []
  answer = json({})
  // The slash at the end of the host is there on purpose: it must not be doubled when the path is
  // joined to it.
  client = new OpenApiService({
    store: {host: `${server.url}/`},
    plugin: SignApiPlugin,
    clientName: 'tester',
    clientVersion: '1.2.3',
  })
  // A client that was not started cannot relay to a chain, as the test of the idle client shows.
  client.initSync()
})

describe('a request', () => {
  // The comma, '&' and '✓' change their form on the way through a URL or a body. The signature
  // must still fit what the server reads after decoding.
  it.each([
    {kind: 'GET', send: () => client.getDappsInfo({ids: ['a.com', 'b&c.com']})},
    {kind: 'POST', send: () => client.submitFeedback({text: 'good ✓'})},
    {
      kind: 'POST with a query of its own',
      send: () => client.ethRpc('eth', {method: 'eth_getLogs', params: ['0x']}),
      reply: {result: []},
    },
  ])('is signed as it travels: $kind', async ({send, reply = []}) => {
    answer = json(reply)
    await send()
    const [{method, url, headers, body}] = received as [Received]
    // The names in `SIGN_HDS` have a fixed order, and the values travel percent-encoded.
    const [ts, nonce, version, signature] = SIGN_HDS.map(name => decodeURIComponent(String(headers[name])))
    // What is signed depends on the method. A GET signs its bare path, with the query as
    // parameters. A POST signs its path together with any query, and the body as parameters.
    const request =
      method === 'GET'
        ? {method, url: url.pathname, params: Object.fromEntries(url.searchParams)}
        : {method, url: url.pathname + url.search, params: body}
    // Computed anew from what arrived, not from what was meant to be sent, so a change on the way
    // would show.
    expect(signature).toBe(computeSignature(request, {ts: `${ts}`, nonce: `${nonce}`, version: `${version}`}))
    expect(headers).toMatchObject({'x-client': 'tester', 'x-version': '1.2.3'})
  })

  it('carries a login in a header only', async () => {
    await client.loginGasAccount({sig: '0xsig', account_id: '0xa'})
    // The reply {} is not one this call can use, so it fails. The request was noted before that,
    // and its headers and body can still be compared.
    await expect(client.checkGasAccountTxs({sig: '', account_id: '0xa', tx_list: []})).rejects.toThrow('not be read')
    expect(received.map(({headers, body}) => [headers.sig, body])).toEqual([
      ['0xsig', {account_id: '0xa'}],
      [undefined, {account_id: '0xa', tx_list: []}],
    ])
  })

  it('goes to the new host once that was changed, also through a method taken out before', async () => {
    answer = json([])
    // Taken out without its object and before the change of host: it must neither lose its client
    // nor remember the old address.
    const {getNetCurve} = client
    await client.setHost(`${server.url}/other`)
    await getNetCurve('0xa')
    expect(received[0]?.url.href).toBe(`${server.url}/other/v1/user/total_net_curve?id=0xa&days=1`)
  })
})

describe('a reply', () => {
  // An `err_code` of 0 or 200 means success. The body comes back whole, with no `data` unwrapped
  // from it.
  it.each([
    {kind: 'err_code 0', body: {err_code: 0, data: 1}},
    {kind: 'err_code 200', body: {err_code: 200, err_msg: 'fine'}},
    {kind: 'a list', body: [1, 2]},
  ])('passes unchanged: $kind', async ({body}) => {
    answer = json(body)
    expect(await client.getChainList()).toEqual(body)
  })

  it('of plain text passes unchanged', async () => {
    // Without a JSON content type the text is not parsed, so even a broken brace does no harm.
    answer = response => response.end('{not json')
    expect(await client.getChainList()).toBe('{not json')
  })

  it('that says that it is empty passes too', async () => {
    // The declared length of 0 makes this an empty reply that is meant. JSON that ends with
    // nothing and declares no length is treated as damaged further down.
    const head = {'content-type': 'application/json', 'content-length': 0}
    answer = response => response.writeHead(201, head).end()
    expect(await client.getChainList()).toBe('')
  })

  // Both spellings of the code count, and it may be a number or text. A message that is itself a
  // JSON string loses its quotes, one that holds an object stays as it is, and without a message
  // the whole body is shown.
  it.each([
    {body: {error_code: 5, error_msg: '"Expired"'}, message: 'Expired'},
    {body: {err_code: 'E1', err_msg: 'Not enough gas'}, message: 'Not enough gas'},
    {body: {err_code: 7, err_msg: '{"reason":1}'}, message: '{"reason":1}'},
    {body: {err_code: 7}, message: '{"err_code":7}'},
  ])('with an error code fails: $message', async ({body, message}) => {
    answer = json(body)
    await expect(client.getChainList()).rejects.toThrow(new Error(message))
  })

  // Promises 100 bytes, of which the answers that use it send just a few: the reply is begun and
  // never complete.
  const head = {'content-type': 'application/json', 'content-length': 100}
  it.each<{kind: string; reply: Answer; failure: object}>([
    {
      kind: 'is broken',
      // The exchange itself ends properly and just its JSON is incomplete. That is 'damaged',
      // whereas a connection that breaks off is 'network', and the person gets different advice.
      reply: response => response.writeHead(200, {'content-type': 'application/json'}).end('{"a":'),
      failure: {kind: 'damaged', message: expect.stringContaining('try again')},
    },
    {
      kind: 'is cut off before it began, as Android tells it',
      reply: response => response.writeHead(200, {'content-type': 'application/json'}).end(),
      failure: {kind: 'damaged'},
    },
    {
      kind: 'is cut off',
      // The connection is destroyed in the callback of the write, so that the beginning of the
      // body is handed over first.
      reply: response => response.writeHead(200, head).write('{"a":', () => response.destroy()),
      failure: {kind: 'network', message: expect.stringContaining('Check your connection')},
    },
    {
      kind: 'has an error status',
      // The status decides before the body is looked at: the `err_code` inside does not turn this
      // into the server's own message.
      reply: response => response.writeHead(503).end('{"err_code":1,"err_msg":"x"}'),
      failure: {kind: 'status', details: {status: 503}},
    },
  ])('that $kind fails with a message a person can act on', async ({reply, failure}) => {
    answer = reply
    await expect(client.getPendingCount('0xa')).rejects.toMatchObject(failure)
  })

  it('that is a refusal says so in the language of the person', async () => {
    // Registered before the language changes, so that it is put back even when the test fails;
    // later tests compare English messages.
    onTestFinished(() => changeLanguage('en-US'))
    await changeLanguage('de-DE')
    answer = response => response.writeHead(500).end()
    await expect(client.getTotalBalance('0xa')).rejects.toThrow('Der Server hat die Anfrage abgelehnt (Status 500).')
  })

  it('that never ends is given up at its deadline', async () => {
    // Head and first byte do arrive, so the deadline must cover the reading of the body and not
    // just the wait for a reply.
    answer = response => response.writeHead(200, head).write('{')
    const failure = {kind: 'timeout', message: expect.stringContaining('too long')}
    await expect(client.hasTransfer('eth', '0xa', '0xb')).rejects.toMatchObject(failure)
  })
})

describe('a long job', () => {
  it('is asked for again until it has a result', async () => {
    const data = {history_list: [], project_dict: {}, token_uuid_dict: {}}
    // The first two replies have the result null and the third has the data, hence three requests,
    // each with the same query.
    answer = (response, count) => json({result: count < 3 ? null : {data}})(response, count)
    expect(await client.getAllTxHistory({id: '0xa'}, {retryDelay: 5})).toEqual(data)
    expect(received.map(({url}) => url.search)).toEqual(['?id=0xa', '?id=0xa', '?id=0xa'])
  })

  it('fails at once on an empty reply, but waits on one that only lacks the result', async () => {
    // The first reply lacks a result but says something about the job, so the client asks again.
    // The second is {} and says nothing, which ends the job after two requests.
    answer = (response, count) => json(count < 2 ? {job: {status: 'running'}} : {})(response, count)
    await expect(client.getAllTxHistory({id: '0xa'}, {retryDelay: 5})).rejects.toMatchObject({kind: 'damaged'})
    expect(received).toHaveLength(2)
  })

  it('ends when its time is spent', async () => {
    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    const adapter = vi.fn<Transport>(async () => Response.json({result: null}))
    const slow = new OpenApiService({store: {host: server.url}, plugin: SignApiPlugin, adapter})
    slow.initSync()
    const job = slow.getAllTxHistory({id: '0xa'}, {timeout: 100, retryDelay: 30})
    // The expectation is attached before the clock moves. Otherwise the promise could fail with
    // nobody listening, which would count as an unhandled rejection.
    await Promise.all([expect(job).rejects.toMatchObject({kind: 'timeout'}), vi.advanceTimersByTimeAsync(120)])
    // Asked at 0, 30, 60 and 90 ms; the next turn, at 120, lies beyond the limit of 100.
    expect(adapter).toHaveBeenCalledTimes(4)

    // Without a timeout from the caller the job still ends by itself, within the 62 seconds that
    // pass here.
    const unlimited = slow.getAllTxHistory({id: '0xa'})
    await Promise.all([expect(unlimited).rejects.toMatchObject({kind: 'timeout'}), vi.advanceTimersByTimeAsync(62_000)])
  })
})

// Repeating is decided by what a request does, not by its method: a POST that reads is repeated,
// and a GET that opens an order is not, since it could open a second one.
it.each<{kind: string; send: (api: OpenApiService) => Promise<unknown>; isRepeated: boolean}>([
  {kind: 'a read is sent again', send: api => api.getChainList(), isRepeated: true},
  {kind: 'a read with a body is sent again', send: api => api.gasMarketV2({chainId: 'eth'}), isRepeated: true},
  {kind: 'a write is not', send: api => api.withdrawTx('1'), isRepeated: false},
  {
    kind: 'nor is an order, though it is opened by a GET',
    send: api => api.getBuyWidgetUrl({...PURCHASE, service_provider: 'a', redirect_url: 'https://ferno.example'}),
    isRepeated: false,
  },
])('while somebody waits for the server to be back, $kind', async ({send, isRepeated}) => {
  vi.useFakeTimers()
  // A new response for each call, because the body of a response can be read just once.
  const adapter = vi.fn<Transport>(async () => new Response('', {status: 503}))
  const offline = new OpenApiService({store: {host: server.url}, plugin: SignApiPlugin, adapter})
  offline.initSync()
  recovery.start()
  // The waiter does nothing when told to read again, so a further call to the transport must come
  // from the client's side and not from this waiter.
  const leave = recovery.addWaiter({readAgain() {}})
  // `recovery` is shared by the whole module. It is stopped and emptied while its timers are still
  // the fake ones, so that nothing of it reaches the next test.
  onTestFinished(() => {
    leave()
    recovery.stop()
    recovery.forget()
    vi.useRealTimers()
  })
  // The caller learns of the failure without waiting for the server to be back. The minute that
  // follows leaves time for repeated requests.
  await expect(send(offline)).rejects.toMatchObject({kind: 'status'})
  await vi.advanceTimersByTimeAsync(60_000)
  expect(adapter.mock.calls.length > 1).toBe(isRepeated)
})

describe('the relay to a chain', () => {
  it('takes the origin as it comes, and gives results and errors as the node gave them', async () => {
    answer = json({result: '0x1'})
    // The origin is percent-encoded already. Encoding it again would turn '%3A' into '%253A', and
    // the server would read a different origin.
    expect(await client.ethRpc('eth', {origin: 'https%3A%2F%2Fa.com', method: 'eth_chainId', params: []})).toBe('0x1')
    expect(received[0]?.url.search).toBe('?origin=https%3A%2F%2Fa.com&method=eth_chainId')
    // The method stands in the query and in the body, the origin in the query alone.
    expect(received[0]?.body).toEqual({chain_id: 'eth', method: 'eth_chainId', params: []})

    const error = {code: -32000, message: 'execution reverted'}
    answer = json({error})
    // The node's error object arrives unwrapped, with its own code and message, as a page expects
    // it from a provider.
    await expect(client.ethRpc('eth', {method: 'eth_call', params: []})).rejects.toEqual(error)
    expect(received[1]?.url.searchParams.get('origin')).toBe('ferno')
  })

  it('takes only null for "there is none"', async () => {
    const find = () => client.ethRpc('eth', {method: 'eth_getTransactionByHash', params: ['0xhash']})
    answer = json({result: null})
    expect(await find()).toBeNull()
    // None of these has a `result`. Read as null, they would claim that the transaction does not
    // exist, although the node never said so.
    for (const body of [{}, {code: 429}, null]) {
      answer = json(body)
      await expect(find()).rejects.toMatchObject({kind: 'damaged'})
    }
  })

  it('is disconnected until the client is started', async () => {
    const idle = new OpenApiService({store: {host: server.url}, plugin: SignApiPlugin})
    // 4900 is the EIP-1193 code for a provider that is disconnected from all chains.
    await expect(idle.ethRpc('eth', {method: 'eth_chainId', params: []})).rejects.toMatchObject({code: 4900})
  })
})

it('is understood by the server: signatures, queries, bodies, relay and errors', async () => {
  const network = await startLocalNetwork({port: 0})
  try {
    client.setHostSync(network.apiUrl)
    const id = '0x1111111111111111111111111111111111111111'
    const {total_usd_value} = await client.getTotalBalanceV2({address: id})
    const tokens = await client.getCachedTokenList(id)
    const tokenValue = tokens.reduce((sum, token) => sum + (token.usd_value ?? 0), 0)
    // Makes sure that there are tokens with a value; with a sum of 0 the next comparison would say
    // little.
    expect(tokenValue).toBeGreaterThan(0)
    // The total also counts DeFi positions.
    expect(total_usd_value).toBeGreaterThan(tokenValue)
    expect(await client.ethRpc('eth', {method: 'eth_chainId', params: []})).toBe('0x1')

    // Makes the network give this reply for the one path, so an error in the body is tried against
    // the same server that answered properly above.
    await new LocalNetworkControl(network.apiUrl).answer({
      path: '/v1/user/cache_token_list',
      body: {err_code: 1, err_msg: 'Too busy'},
    })
    await expect(client.getCachedTokenList(id)).rejects.toThrow('Too busy')
  } finally {
    await network.stop()
  }
})

// 510 requests are ten more than one second may hold. These ten wait instead of failing: 500 have
// left by 999 ms, and the rest follow at 1000.
it('starts at most 500 requests a second, and refuses none', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const adapter = vi.fn(async () => Response.json({}))
  const fast = new OpenApiService({store: {host: server.url}, plugin: SignApiPlugin, adapter})
  fast.initSync()
  const answers = Promise.all(Array.from({length: 510}, () => fast.getChainList()))
  await vi.advanceTimersByTimeAsync(999)
  expect(adapter).toHaveBeenCalledTimes(500)
  await vi.advanceTimersByTimeAsync(1)
  expect(await answers).toHaveLength(510)
})

it.each<{kind: string; ask: (api: OpenApiService) => Promise<unknown>}>([
  {kind: 'a read', ask: api => api.ethRpc('eth', {method: 'eth_getTransactionCount', params: []})},
  {kind: 'a long job', ask: api => api.getAllTxHistory({id: '0xa'})},
])('gives a silent connection up after 30 seconds: $kind', async ({ask}) => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  // This transport never settles, not even when its signal is aborted, so the client must end the
  // wait by itself.
  const adapter = vi.fn<Transport>(() => new Promise(() => {}))
  const silent = new OpenApiService({store: {host: server.url}, plugin: SignApiPlugin, adapter})
  silent.initSync()
  const failed = vi.fn()
  ask(silent).catch(failed)
  // The limit is 30,000 ms when the caller names none, tested on both sides of its last
  // millisecond.
  await vi.advanceTimersByTimeAsync(29_999)
  expect(failed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({kind: 'timeout'}))
  // Giving up also aborts the signal handed to the transport; otherwise the connection would stay
  // open with nobody waiting for it.
  expect(adapter.mock.lastCall?.[1].signal?.aborted).toBe(true)
})
