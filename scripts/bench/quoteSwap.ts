/*
 * Runs the swap form's hook without a screen against the local network and measures the time in
 * which it waits for nothing but itself. A wrapper around fetch notes when each request starts and
 * ends. For each of five amounts, the span from the end of the quiet period to the active quote is
 * taken, and the parts covered by requests are subtracted. The median of what is left is divided
 * by the fixed 300 ms, so 450 ms of idle time gives 1.5.
 */
import {QueryClientProvider} from '@tanstack/react-query'
import {renderHook} from '@testing-library/react'
import {Window} from 'happy-dom'
import {createElement} from 'react'
import {customRPCService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {makeQueryClient} from '@/core/foundation/query/queryClient'
import {useTokenPair} from '@/core/swap/form/useTokenPair'
import {CONTRACTS} from '../../local-network/chain/operator'
import {LocalNetworkControl} from '../../local-network/control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from '../../local-network/startLocalNetwork'
import {ADDRESSES} from '../../tests/wallet/contents'
import {median} from './support/ratioOfMedians'
import {type Span, timeCovered} from './support/timeCovered'

export const name = "a swap's time without a request, from its quiet period to the active quote / its fixed 300 ms"
export const limit = 1.66

const DELAY_MS = 300
const QUIET_MS = 1000
const FIXED_MS = 300
const AMOUNTS = ['10', '20', '30', '40', '50']

interface Request extends Span {
  url: string
}

/** The form's engine against the local network, with nothing drawn. */
export async function run(): Promise<number> {
  const network = await startLocalNetwork({port: 0})
  const {fetch} = globalThis
  const requests: Request[] = []
  globalThis.fetch = (...request) => {
    // Until its answer comes, a request counts as endless, so one that is still running covers the
    // rest of a wait. The same object is changed later, which keeps the list up to date.
    const span = {url: String(request[0]), start: Date.now(), end: Number.MAX_SAFE_INTEGER}
    requests.push(span)
    return fetch(...request).finally(() => Object.assign(span, {end: Date.now()}))
  }
  try {
    const waits = await timeQuotes(network)
    return median(waits.map(wait => idleTime(requests, wait))) / FIXED_MS
  } finally {
    // The original goes back even after a failure, since the wrapper would stay in place for
    // whatever runs next in this process.
    globalThis.fetch = fetch
    await network.stop()
  }
}

/** For each amount, the time from the end of the quiet period to the active quote. */
async function timeQuotes({apiUrl}: LocalNetwork): Promise<Span[]> {
  const control = new LocalNetworkControl(apiUrl)
  const account = {address: ADDRESSES.key, type: 'Simple Key Pair', brandName: 'Simple Key Pair'}
  openapi.setHostSync(apiUrl)
  await Promise.all([customRPCService.syncDefaultRPC(), control.welcome(account.address)])

  const params = {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth'] satisfies [string, string]}
  const form = mountHook(() => useTokenPair({account, params, isFocused: true}))
  const waits: Span[] = []
  try {
    const {paid} = await form.until(({pay, receive}) => pay.record && receive.record)
    // Only now, so that loading the two tokens is not slowed. From here each answer is late enough
    // to tell requests in parallel from requests in a row.
    await control.answer({path: '*', delay: DELAY_MS})
    for (const amount of AMOUNTS) {
      const start = Date.now() + QUIET_MS
      paid.handleAmountChange(amount)
      // The amount is compared too, because the quote for the last amount may still be the current
      // one.
      await form.until(({question, currentProvider}) => question?.payAmount === amount && currentProvider)
      waits.push({start, end: Date.now()})
    }
    return waits
  } finally {
    await form.unmount()
  }
}

function idleTime(requests: readonly Request[], wait: Span): number {
  const quotes = requests.filter(
    ({url, start}) => url.includes('swap_quote') && start >= wait.start && start < wait.end,
  )
  const firstAnswer = Math.min(...quotes.map(({end}) => end))
  // Every quote must start before the first one ends. If they ran one after another, their time
  // would count as covered and the delay would stay hidden. No quotes at all also fails here, by
  // the count.
  if (quotes.length < 2 || quotes.some(({start}) => start >= firstAnswer)) {
    throw new Error('The aggregators were not asked all at once')
  }
  return wait.end - wait.start - timeCovered(requests, wait)
}

/** React needs a document, also for a component that draws nothing. */
function mountHook<Value>(useValue: () => Value) {
  const window = new Window()
  Object.assign(globalThis, {window, document: window.document})
  const client = makeQueryClient()
  // Replaced by each call of until, so only one wait can be open at a time. It sees the values of
  // later renders, not the one already drawn.
  let onValue: (value: Value) => void = () => {}
  const {unmount} = renderHook(() => onValue(useValue()), {
    wrapper: ({children}) => createElement(QueryClientProvider, {client}, children),
  })

  return {
    until: (isReached: (value: Value) => unknown) =>
      new Promise<Value>((resolve, reject) => {
        // Once the promise is resolved, this late rejection has no effect, and the timer does not
        // keep the process alive.
        setTimeout(() => reject(new Error('The form never got there')), 20_000).unref()
        onValue = value => void (isReached(value) && resolve(value))
      }),
    async unmount() {
      // The component goes first, while the document that React cleans up in still exists.
      unmount()
      await window.happyDOM.close()
      Reflect.deleteProperty(globalThis, 'window')
      Reflect.deleteProperty(globalThis, 'document')
    },
  }
}
