/*
 * Runs the services for sites, open pages and browser history over test storage. `SessionService`
 * gets a real `DappService`, so the broadcasts here depend on the same permissions that the first
 * test checks. Where a test is about what was stored, a service is constructed over a storage that
 * was filled before.
 */
import {afterEach, expect, it, vi} from 'vitest'
import {BrowserHistoryService} from '@/core/browser/BrowserHistoryService'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {globalSerivceEvents} from '@/core/foundation/events/serviceEvents'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {DappService} from './DappService'
import {SessionService} from './SessionService'

const PLAY = 'https://play.example'
const OTHER = 'https://other.example'
const DAY = 24 * 60 * 60 * 1000

// The last test sets the clock, which must not reach other tests even if it fails.
afterEach(() => vi.useRealTimers())

it('lets a site see the account only while it is connected', () => {
  const storageAdapter = newStorage()
  const dapps = new DappService({storageAdapter})
  dapps.addDapp([{origin: PLAY, isConnected: true, chainId: 'BSC', isFavorite: true}, {origin: OTHER}])
  // In turn: a page within a connected site, a known site that isn't connected, an unknown one,
  // and the wallet itself.
  expect(
    [`${PLAY}/page?x=1`, OTHER, 'https://unknown.example', INTERNAL_REQUEST_ORIGIN].map(o => dapps.hasPermission(o)),
  ).toEqual([true, false, false, true])
  dapps.disconnect(PLAY)
  // Must leave no record, whereas the patch of an unknown site on the next line creates one.
  dapps.disconnect('https://unknown.example')
  dapps.patchDapps({'https://new.example': {name: 'New'}})
  dapps.updateFavorite(OTHER, false)
  // A second service over the same storage shows that the changes were stored, not just held in
  // memory.
  expect(new DappService({storageAdapter}).getDapps()).toEqual({
    [PLAY]: {origin: PLAY, isConnected: false, currentAccount: null, chainId: 'BSC', isFavorite: true},
    [OTHER]: {origin: OTHER, isFavorite: false, favoriteAt: null},
    'https://new.example': {origin: 'https://new.example', name: 'New'},
  })
})

it('keeps the sites that a person has decided about, and of all others the newest', () => {
  const dapps = new DappService({storageAdapter: newStorage()})
  dapps.addDapp([{origin: 'https://first.example'}, {origin: PLAY, isConnected: true}, {origin: OTHER, chainId: 'BSC'}])
  // Added one by one, as visits come. With `first.example` that makes 151 sites that are only
  // visited, so it and pages 1 to 50 are dropped.
  for (let page = 1; page <= 150; page++) dapps.addDapp({origin: `https://${page}.example`})
  const known = Object.keys(dapps.getDapps())
  expect([known.slice(0, 2), known.at(-1)]).toEqual([[PLAY, OTHER], 'https://150.example'])
  // The connected site and the one with a chain, which don't count towards the limit, plus 100
  // visited ones.
  expect(known).toHaveLength(102)
})

it('pushes events to the open pages of connected sites, and forgets pages that are gone', () => {
  const dapps = new DappService({storageAdapter: newStorage()})
  dapps.addDapp([
    {origin: PLAY, isConnected: true},
    {origin: OTHER, isConnected: true},
    {origin: 'https://third.example'},
  ])
  const sessions = new SessionService({dappService: dapps})
  const open = (origin: string, postMessage = vi.fn()) => {
    const bridge = {port: {postMessage}}
    // A new session has an empty origin until `setProp` names the page.
    sessions.getOrCreateSession(bridge).setProp({origin, icon: '', name: ''})
    return bridge
  }
  // Opened first, so its exception comes before the other pages have had their message and must
  // not stop the loop.
  const gone = open(
    PLAY,
    vi.fn().mockImplementation(() => {
      throw new Error('gone')
    }),
  )
  const [play, other, third] = [open(PLAY), open(OTHER), open('https://third.example')]
  const announced = vi.fn()
  globalSerivceEvents.on('srvEvent:lock', announced)

  sessions.broadcastEvent('lock')
  // A page's whole address is reduced to its origin, so `OTHER` gets this event and `PLAY`
  // doesn't, though both are connected.
  sessions.broadcastEvent('ferno_accountsChanged', ['0xalice'], `${OTHER}/page`)
  const message = (method: string, params?: unknown) => ({name: 'ferno-provider', data: {method, params}})
  // The second argument limits delivery to the session's own origin.
  expect(play.port.postMessage.mock.calls).toEqual([[message('lock'), PLAY]])
  expect(other.port.postMessage.mock.calls).toEqual([
    [message('lock'), OTHER],
    [message('ferno_accountsChanged', ['0xalice']), OTHER],
  ])
  expect(third.port.postMessage).not.toHaveBeenCalled()
  expect(sessions.getSession(gone)).toBeUndefined()
  // The second broadcast is announced under its own event name, so this listener hears only the
  // first.
  expect(announced).toHaveBeenCalledOnce()
})

it('keeps the visits of the last 30 days, by origin in lower case', () => {
  // Today is day 100, so the visit of day 69 is 31 days old and goes, while that of day 71 is 29
  // days old and stays.
  vi.useFakeTimers({now: 100 * DAY})
  const storageAdapter = newStorage()
  const visit = (origin: string, day: number) => [origin, {origin, createdAt: day * DAY}]
  const browserHistory = Object.fromEntries([visit('https://Old.example', 69), visit('https://New.example', 71)])
  storageAdapter.setItem('browserHistory', {browserHistory})
  const history = new BrowserHistoryService({storageAdapter})
  history.setHistory({origin: 'https://Now.example'})
  // Newest first; the visit added without a time got the current one.
  expect(history.getHistoryList().map(({createdAt}) => createdAt)).toEqual([100 * DAY, 71 * DAY])
  expect(history.hasHistory('https://NEW.example')).toBe(true)
})
