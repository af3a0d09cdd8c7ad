/*
 * Measures how long a new wallet takes from a dapp's transaction request to an enabled Sign
 * button, as a multiple of the time in which at least one request was under way. A watcher in the
 * wallet's page records the requests and the moment of enabling, while the dapp's page supplies
 * the start. The result is the median of seven rounds.
 */
import {LocalNetworkControl} from '../../local-network/control/LocalNetworkControl'
import {ADDRESSES} from '../../tests/wallet/contents'
import {median} from './support/ratioOfMedians'
import {type Span, timeCovered} from './support/timeCovered'
import {type DappBench, withDappBench} from './support/withDappBench'

export const name = 'from eth_sendTransaction to an enabled Sign / the part of it in which a request was under way'
export const limit = 1.3

const DELAY_MS = 300
const ROUNDS = 7
const address = ADDRESSES.key

export function run(): Promise<number> {
  return withDappBench(async bench => {
    const ratios: number[] = []
    for (let round = 0; round < ROUNDS; round++) ratios.push(await reviewFirstTransaction(bench))
    return median(ratios)
  })
}

/** In a new wallet, so that nothing of the approval has run or is cached. */
async function reviewFirstTransaction({network, openDapp}: DappBench): Promise<number> {
  const control = new LocalNetworkControl(network.apiUrl)
  await control.answerAsUsual()
  await control.welcome(address)
  const dapp = await openDapp()
  const page = dapp.page()

  // Slows the answers only once the dapp is open, so that the setup does not wait for them.
  await control.answer({path: '*', delay: DELAY_MS})
  // Has to be watching before the dapp sends its request. The promise comes wrapped in an object,
  // because evaluateHandle would wait for a bare one and the request would never be sent.
  const watch = await page.evaluateHandle(watchUntilSignIsEnabled)
  const start = await dapp.evaluate(from => {
    // Both pages read Date.now, as performance.now counts from a different origin in each page.
    const now = Date.now()
    // To its own address, which no rule holds back. Nobody answers the approval.
    void Object(window).ethereum.request({method: 'eth_sendTransaction', params: [{from, to: from, value: '0x1'}]})
    return now
  }, address)
  const {end, requests} = await watch.evaluate(({done}) => done)
  await page.context().close()
  // Requests at 0 to 300 and 200 to 500 ms cover 500 ms; with Sign enabled at 600 ms the ratio is
  // 1.2.
  return (end - start) / timeCovered(requests, {start, end})
}

/** Runs in the wallet's page. */
function watchUntilSignIsEnabled() {
  const requests: Span[] = []
  const {fetch} = window
  window.fetch = (...request) => {
    // A request that is still running when Sign is enabled keeps this huge end, which timeCovered
    // cuts off at the end of the whole span.
    const span = {start: Date.now(), end: Number.MAX_SAFE_INTEGER}
    requests.push(span)
    return fetch(...request).finally(() => Object.assign(span, {end: Date.now()}))
  }
  const done = new Promise<{end: number; requests: Span[]}>((resolve, reject) => {
    setTimeout(() => reject(new Error('Sign was never enabled')), 30_000)
    // The button can be enabled by a change of its attribute alone, so that is observed besides
    // added and removed nodes.
    new MutationObserver(() => {
      const enabled = document.querySelectorAll('[role=dialog] [role=button]:not([aria-disabled=true])')
      if ([...enabled].some(button => button.textContent === 'Sign')) resolve({end: Date.now(), requests})
    }).observe(document.body, {subtree: true, childList: true, attributeFilter: ['aria-disabled']})
  })
  return {done}
}
