import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {pretendOs} from '@/platform/os'
import {settings} from '@/platform/settings'
import {type ActionTimes, reportActionStats, REPORT_TIMEOUT_ACTION_KEY as STEP} from './actionTiming'
import {initAnalytics, matomoLogScreenView, matomoRequestEvent} from './analytics'
import {stats} from './stats'

const sent: {url: URL; method: string; body: unknown}[] = []
const original = {...settings}

beforeEach(() => {
  sent.length = 0
  Object.assign(settings, {
    FERNO_MATOMO_URL: 'https://track.example/matomo.php',
    FERNO_STATS_URL: 'https://stats.example',
    FERNO_ANALYTICS_URL: 'https://sdk.example',
  })
  vi.stubGlobal('fetch', async (url: string, {method = 'GET', body}: {method?: string; body?: string} = {}) => {
    sent.push({url: new URL(url), method, body: body && JSON.parse(body)})
    throw new Error('offline')
  })
})
afterEach(() => {
  Object.assign(settings, original)
  vi.unstubAllGlobals()
  pretendOs('android')
})

const toHost = (host: string) => sent.filter(({url}) => url.host === host)

describe('analytics', () => {
  it('makes the id of the installation once', async () => {
    const preferences = {extensionId: ''}
    const store = {
      getPreference: () => preferences.extensionId,
      setPreference: (update: {extensionId: string}) => void Object.assign(preferences, update),
    }
    initAnalytics(store)
    const made = preferences.extensionId
    expect(made).toMatch(/^[0-9a-f]{16}$/)
    initAnalytics(store)
    await matomoLogScreenView({name: 'Home'})
    expect(preferences.extensionId).toBe(made)
    expect(sent[0]?.url.searchParams.get('_id')).toBe(made)
    expect(sent[0]?.url.search).toContain('action_name=Screen+%2F+Home')
  })

  it('sends an event to both receivers, without the fields that say nothing, and survives their failure', async () => {
    await matomoRequestEvent({category: ' Send  Usage', action: 'Send_Enter', value: 0})
    const [tracked] = toHost('track.example')
    expect(tracked?.method).toBe('POST')
    const keys = [...(tracked?.url.searchParams.keys() ?? [])]
    expect(keys.filter(key => key.startsWith('e_'))).toEqual(['e_c', 'e_a'])
    expect(toHost('sdk.example')[0]?.body).toMatchObject({events: [{name: 'Send_Usage'}]})
  })

  it('sends nothing without a category', async () => {
    await matomoRequestEvent({category: ''})
    expect(sent).toEqual([])
  })
})

it('sends statistics with every value as encoded text', () => {
  const {report} = stats
  report('createTransaction', {type: 'a b&c', count: 2, on: true})
  expect(sent[0]?.url.href).toBe(
    'https://stats.example/v2/ravovOzevov/createTransaction?type=a%20b%26c&count=2&on=true',
  )
})

describe('action timing', () => {
  const timesOf = (stamps: Record<string, number>): ActionTimes => ({
    getReportActionTs: step => stamps[step] ?? 0,
    getReportActionTimeout: (earlier, later) => Math.max((stamps[later] ?? 0) - (stamps[earlier] ?? 0), 0),
  })
  const report = (earlier: string, later: string, ms: number, stamps: Record<string, number> = {}) => {
    reportActionStats(timesOf({...stamps, [earlier]: 1000, [later]: 1000 + ms}), later, earlier, {chain: 'eth'})
    return sent.map(({url}) => Object.fromEntries(url.searchParams))
  }

  it('reports known neighbours within an hour', () => {
    pretendOs('ios')
    const type = 'ImportAddr_to_ImportSeedPhrase'
    expect(report(STEP.CLICK_HAVE_ADDRESS, STEP.CLICK_IMPORT_SEED_PHRASE, 3_600_000)).toEqual([
      {type, value: '3600000', deviceType: 'iOS'},
    ])
  })

  it.each([
    [STEP.CLICK_HAVE_ADDRESS, STEP.CLICK_IMPORT_SEED_PHRASE, 3_600_001],
    [STEP.CLICK_HAVE_ADDRESS, STEP.SET_PASSWORD_DONE, 5000],
    [STEP.NONE, STEP.CLICK_HAVE_ADDRESS, 5000],
    [STEP.CLICK_HAVE_ADDRESS, STEP.CLICK_IMPORT_SEED_PHRASE, 0],
  ])('says nothing from %s to %s after %i ms', (earlier, later, ms) => {
    expect(report(earlier, later, ms)).toEqual([])
  })

  it('adds the chain to the steps of a swap', () => {
    expect(report(STEP.CLICK_GO_SWAP_SERVICE, STEP.CLICK_SWAP_OR_APPROVE_BTN, 5)).toEqual([
      {type: 'SwapEnter_to_SwapCreate', value: '5', deviceType: 'Android', chain: 'eth'},
    ])
  })

  it.each<{confirmed: Record<string, number>; type: string}>([
    {confirmed: {}, type: 'SetPassword_to_SeedPhraseDone'},
    {
      confirmed: {IMPORT_SEED_PHRASE_CONFIRM: 1, IMPORT_PRIVATE_KEY_CONFIRM: 2},
      type: 'SetPassword_to_PrivateKeyDone',
    },
  ])('names the end of an import by what was imported last: $type', ({confirmed, type}) => {
    expect(report(STEP.SET_PASSWORD_DONE, STEP.ADD_NEW_ADDRESS_DONE, 5, confirmed)[0]?.type).toBe(type)
  })
})
