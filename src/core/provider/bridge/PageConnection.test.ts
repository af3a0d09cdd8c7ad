/*
 * Drives a page connection the way a web view would, with a fake window that records what is
 * posted, and checks what comes back. Each test loads a page through `openPage`, sends messages
 * through `ask` and compares the recorded answers, or looks at what the wallet's services hold
 * afterwards. Those services and the active-page state are shared by the whole run and outlive a
 * test, so tests reset or remove what they depend on.
 */
import {beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {dappService, notificationService, sessionService} from '@/core/container'
import {globalSetActiveDappState} from '@/core/dapps/activeDappState'
import {SELF_CHECK_RPC_METHOD} from '@/core/dapps/pageProtocol'
import {openapi} from '@/core/foundation/api/openapi'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {PageConnection} from './PageConnection'
import {BLANK_FERNO_PAGE} from './pageOrigin'

const SITE = 'https://shop.test'
const TAB = 'tab-1'

/** Shows a page that keeps what is posted to its window. */
function openPage(url = `${SITE}/goods?id=1`) {
  const posted: {data: unknown; target: string}[] = []
  // Keeps only the inner `data`, so tests compare bare JSON-RPC responses, and the target beside
  // it shows which origin may read them.
  const postMessage = (message: unknown, target: string) => posted.push({data: Object(message).data, target})
  const urlRef = {current: ''}
  const connection = new PageConnection({
    webviewRef: {current: {postMessage}},
    webviewIdRef: {current: TAB},
    urlRef,
    titleRef: {current: ''},
    iconRef: {current: null},
  })
  connection.onLoadStart({url, title: 'Goods'})

  // `data` is spread into the request and may replace its id, while `more` lands beside it on the
  // envelope. Resolves to what was posted since the call, so an empty array means no answer.
  const ask = async (data: object, from = url, more: object = {}) => {
    const known = posted.length
    connection.onMessage({url: from, data: JSON.stringify({name: 'ferno-provider', data: {id: 1, ...data}, ...more})})
    // Nothing that is asked here waits for more than promises.
    await new Promise(resolve => setTimeout(resolve))
    return posted.slice(known).map(({data}) => data)
  }
  return {connection, posted, urlRef, ask}
}

/** What the provider in a page says first, until it is answered. */
const GREETING = JSON.stringify({name: 'ferno-provider', data: {id: 'new-1', method: SELF_CHECK_RPC_METHOD}})

/**
 * Compared with `toEqual`, which overlooks the undefined `data` that the engine puts into its
 * errors.
 */
const notAllowed = [{id: 1, jsonrpc: '2.0', error: {code: 4001, message: 'Not Allowed'}}]
/** What the wallet itself says while it is empty. */
const noAccount = 'wallet must has at least one account'
const answered = (result: unknown) => [{id: 1, jsonrpc: '2.0', result}]

// Makes the page of `openPage` the active one. Fields left out of a later call keep their values,
// so a test names only the one it changes.
beforeEach(() => globalSetActiveDappState({dappOrigin: SITE, tabId: TAB, isScreenHide: false}))

it.each([
  {state: {tabId: 'another'}, method: SELF_CHECK_RPC_METHOD, answer: answered(true)},
  {state: {tabId: 'another'}, method: 'getProviderState', answer: notAllowed},
  {state: {isScreenHide: true}, method: 'getProviderState', answer: notAllowed},
  {state: {dappOrigin: null}, method: 'getProviderState', answer: notAllowed},
  {state: {}, method: '@reject', answer: notAllowed},
  {state: {}, method: 'ferno_getIsMetamaskMode', answer: answered(false)},
])('answers $method while $state', async ({state, method, answer}) => {
  globalSetActiveDappState(state)
  expect(await openPage().ask({method})).toEqual(answer)
})

it('lets plain reads and eth_accounts pass to the wallet from every tab', async () => {
  globalSetActiveDappState({tabId: 'another'})
  const {ask} = openPage()
  for (const method of ['eth_accounts', 'eth_chainId']) {
    // Both refusals carry code 4001, so only the message shows that the request got past the gate
    // and failed in the wallet.
    expect(await ask({method})).toMatchObject([{error: {code: 4001, message: noAccount}}])
  }
})

it('refuses what is too long to be shown, but lets long reads pass', async () => {
  const {ask} = openPage()
  // About a million characters as JSON, against a limit of 300,000 that holds only for methods
  // `findDappMethod` knows.
  const params = ['x'.repeat(1_000_000), '0x1']
  expect(await ask({method: 'personal_sign', params})).toMatchObject([{error: {code: -32602}}])
  expect(await ask({method: 'eth_call', params})).toMatchObject([{error: {message: noAccount}}])
})

it('sends nothing that still waited when its page was closed', async () => {
  const answers: ((infos: []) => void)[] = []
  const call = vi.spyOn(openapi, 'getDappsInfo').mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  onTestFinished(() => call.mockRestore())
  const {connection, ask} = openPage()
  // None of the mocked calls settles yet, so four stay in flight and the last two requests wait.
  for (let index = 0; index < 6; index++) await ask({method: 'ferno_getDappsInfo', params: [{domains: []}]})
  expect(call).toHaveBeenCalledTimes(4)

  connection.close()
  for (const answer of answers) answer([])
  const other = openPage('https://other.test/')
  await other.ask({method: 'ferno_getDappsInfo', params: [{domains: ['last']}]})
  // Had the two waiting requests been sent once the first four were answered, their calls with
  // empty ids would be in this slice too.
  expect(call.mock.calls.slice(4)).toEqual([[{ids: ['last']}]])
})

it('makes requests in the name of the page that sent them, whatever it says', async () => {
  const {ask, posted} = openPage()
  const lie = {origin: 'https://bank.test'}
  // The false origin is put both in the request and on the envelope; the middleware overwrites it
  // with the origin of `urlRef`, which also becomes the target of the answer.
  await ask({method: 'tabCheckin', params: {name: 'Shop of goods'}, ...lie}, `${SITE}/other`, lie)
  expect(dappService.getDapp(SITE)?.name).toBe('Shop of goods')
  expect(dappService.getDapp(lie.origin)).toBeUndefined()
  expect(posted.map(({target}) => target)).toEqual([SITE])
})

it('keeps no text of a page that would fill the wallet up', async () => {
  const long = 'x'.repeat(50_000)
  const {connection, ask} = openPage()
  // A load adds a record only where none exists, so the old one has to go before the long title
  // can reach it.
  dappService.removeDapp(SITE)
  connection.onLoadStart({url: SITE, title: long})
  await ask({method: 'tabCheckin', params: {name: `Shop ${long}`, icon: long}})
  expect(dappService.getDapp(SITE)).toMatchObject({name: expect.stringMatching(/^Shop x/), icon: ''})
  expect(JSON.stringify(dappService.getDapp(SITE)).length).toBeLessThan(1000)
})

// The first address begins with the whole text of `SITE`, so a comparison by prefix would let it
// through.
it.each([
  {what: 'another site', from: 'https://shop.test.evil.test/'},
  {what: 'another port', from: 'https://shop.test:8443/'},
  {what: 'a frame without an origin', from: 'null'},
])('does not hear $what', async ({from}) => {
  expect(await openPage().ask({method: SELF_CHECK_RPC_METHOD}, from)).toEqual([])
})

// These fail one check after another: parsing, being an object, the channel name, the request
// data, and the method.
it.each([
  'no JSON',
  'null',
  '{"type":"NAV_CHANGE","payload":{}}',
  '{"name":"ferno-provider"}',
  '{"name":"ferno-provider","data":{"id":1}}',
])('ignores the message %s', async data => {
  const {connection, posted} = openPage()
  connection.onMessage({data, url: SITE})
  await new Promise(resolve => setTimeout(resolve))
  expect(posted).toEqual([])
})

it('gives every load a session of its own, and the old page no more answers', async () => {
  const {connection, ask, urlRef} = openPage()
  const [[first] = []] = [...sessionService.getSessionMap()].slice(-1)
  dappService.patchDapps({[SITE]: {isFavorite: true}})
  // Not awaited: the request is already with the first bridge when the next load closes its port,
  // so the answer is dropped.
  const late = ask({method: SELF_CHECK_RPC_METHOD})
  connection.onLoadStart({url: `${SITE}/next`, title: ''})
  expect(await late).toEqual([])
  const [[second] = []] = [...sessionService.getSessionMap()].slice(-1)
  expect(second).not.toBe(first)
  expect(first && sessionService.getSession(first)).toBeUndefined()
  expect(dappService.getDapp(SITE)?.isFavorite).toBe(true)

  // The page goes elsewhere in its history without loading.
  urlRef.current = `${SITE}/elsewhere#there`
  // Only the path and hash differ, so the origin still matches the one the bridge was made for.
  expect(await ask({method: SELF_CHECK_RPC_METHOD})).toEqual(answered(true))
  connection.close()
  expect(second && sessionService.getSession(second)).toBeUndefined()
  expect(await ask({method: SELF_CHECK_RPC_METHOD})).toEqual([])
})

it.each<{way: string; leave(connection: PageConnection): void}>([
  {way: 'it is loaded anew', leave: connection => connection.onLoadStart({url: SITE, title: ''})},
  {way: 'its tab is closed', leave: connection => connection.close()},
  {way: 'another document greets in its place', leave: connection => connection.onMessage({url: SITE, data: GREETING})},
])('takes back what a page still asks when $way, but not what was approved', async ({leave}) => {
  const {connection, ask} = openPage()
  // Two greetings in a row still count as one document. The read after them marks it as asking,
  // and without that the later greeting would not be taken for a successor.
  for (const method of [SELF_CHECK_RPC_METHOD, SELF_CHECK_RPC_METHOD, 'eth_chainId']) await ask({method})
  // Origin and tab id are what a closing page is matched by when its open requests are rejected.
  const params = {origin: SITE, $mobileCtx: {fromTabId: TAB}}
  const approved = notificationService.requestApproval({
    approvalComponent: 'PrivatekeyWaiting',
    params,
    isUnshift: true,
  })
  const refused = expect(notificationService.requestApproval({approvalComponent: 'SignText', params})).rejects
  leave(connection)
  await refused.toMatchObject({code: 4001})
  notificationService.resolveApproval('signature')
  expect(await approved).toBe('signature')
})

it('takes no request for one of a site that is only being loaded', async () => {
  const {ask, urlRef} = openPage()
  // The sender agrees with `urlRef` but not with the origin kept at load start, and a message has
  // to match both.
  urlRef.current = 'https://bank.test/'
  expect(await ask({method: SELF_CHECK_RPC_METHOD}, 'https://bank.test/')).toEqual([])
})

// For the blank page the sender `null` passes the comparison of origins, as the next test shows,
// so here it is the changed `urlRef` that has to stop the message.
it('hears nobody while the web view shows what is no web page', async () => {
  const {ask, urlRef} = openPage(BLANK_FERNO_PAGE)
  for (const url of [INTERNAL_REQUEST_ORIGIN, 'data:text/html,hello', '']) {
    urlRef.current = url
    expect(await ask({method: 'eth_chainId'}, 'null')).toEqual([])
  }
})

it('answers a blank page, which has no origin to name', async () => {
  const {ask, posted} = openPage(BLANK_FERNO_PAGE)
  expect(await ask({method: SELF_CHECK_RPC_METHOD}, 'null')).toEqual(answered(true))
  // `about:ferno` is passed on whole as the request's origin, so it is also the target. A `data:`
  // page yields no origin when it loads, gets no bridge and stays unanswered.
  expect(posted[0]?.target).toBe(BLANK_FERNO_PAGE)
  expect(await openPage('data:text/html,hello').ask({method: SELF_CHECK_RPC_METHOD})).toEqual([])
})
