/*
 * Counts the requests that follow a completed transaction, first in a wallet with one address and
 * then in the same wallet with 300, and returns the ratio. The home's hooks run in a simulated
 * window, fetch is a counter with fixed answers, and a mocked clock makes the long waits short.
 */
import {Window} from 'happy-dom'
import {openapi} from '@/core/foundation/api/openapi'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {growWallet, withFastClock} from './support/ownAddresses'

export const name = 'requests about balances after a mined payment with 300 addresses / with one'
export const limit = 1.5

/** Whatever is asked for at a pace has left by then, in milliseconds. */
const LONG_ENOUGH = 120_000

export async function run(): Promise<number> {
  // Put in place first, so that requests made while the wallet grows or the hooks mount get the
  // fixed answers too.
  const count = countRequests()
  openapi.setHostSync('http://127.0.0.1')
  const [payer = ''] = await growWallet(1)
  const pay = async () => {
    // Requests still due from mounting or from new addresses leave during this wait. Without it
    // they would be counted as caused by the payment.
    await withFastClock(quiet)
    const before = count()
    eventBus.emit(EVENTS.TX_COMPLETED, {address: payer, hash: '0x1'})
    await withFastClock(quiet)
    return count() - before
  }
  await watchAsHome()
  const withOne = await pay()
  await growWallet(300)
  const withMany = await pay()
  return withMany / withOne
}

const quiet = () => new Promise(resolve => setTimeout(resolve, LONG_ENOUGH))

/** Answers every request as for an address that holds nothing. */
function countRequests() {
  let count = 0
  globalThis.fetch = async input => {
    count++
    const {pathname} = new URL(input instanceof Request ? input.url : input)
    const isList = pathname.includes('approval')
    return Response.json(isList ? [] : {total_usd_value: 0, chain_list: [], apps: []})
  }
  return () => count
}

/** Does what the home does about balances for as long as it is mounted. */
async function watchAsHome() {
  const window = new Window()
  // Defining the property also works where the global is a getter without a setter, on which an
  // assignment would fail.
  for (const [name, value] of Object.entries({window, document: window.document, navigator: window.navigator})) {
    Object.defineProperty(globalThis, name, {value, configurable: true})
  }
  // Static imports would evaluate these modules before window and document exist.
  const {renderHook} = await import('@testing-library/react')
  const {useRenewWhenMined} = await import('@/core/portfolio/sync/useRenewWhenMined')
  const {useApprovalAlertCounts} = await import('@/core/revoke/approvalAlerts')
  renderHook(() => {
    useRenewWhenMined()
    useApprovalAlertCounts(LONG_ENOUGH)
  })
}
