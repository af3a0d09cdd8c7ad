/*
 * Runs the security rules against one site with the network answers replaced, and checks the
 * levels, the switches and the person's own lists. The services of one test share the storage
 * variable, so a second start() stands for a restart and sees only what the first service has
 * stored. strategyDecision is also tested alone, with thresholds of each kind.
 */
import {beforeEach, describe, expect, it, vi} from 'vitest'
import {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {SecurityEngineService} from './SecurityEngineService'
import type {RuleThreshold, RuleValue, SecurityRule} from './SecurityRule'
import {strategyDecision} from './strategyDecision'

/**
 * The capital letter shows that a site put on a list, where it is kept in lower case, is still
 * recognised.
 */
const SITE = 'https://Play.example'
const origin = {url: SITE, communityCount: 3, popularLevel: 'medium'} as const

let storage = newStorage()
const openapi = new OpenApiService({store: {host: ''}, plugin: {onSignRequest: async () => {}}})

/**
 * Also checks, at each start, that execute refuses to run before init has finished.
 */
async function start() {
  const service = new SecurityEngineService({storageAdapter: storage, openapi})
  await expect(service.execute({origin})).rejects.toThrow('Security Engine not init')
  await service.init()
  return service
}
/**
 * A rule whose value meets no threshold gives no result, so its id is missing here rather than
 * present with an empty level.
 */
const levels = async (service: SecurityEngineService) =>
  Object.fromEntries((await service.execute({origin})).map(({id, level}) => [id, level]))

beforeEach(() => {
  storage = newStorage()
  // The tests overwrite these methods on the one shared openapi, so they have to be set anew each
  // time.
  openapi.getOriginIsScam = vi.fn(async () => ({is_scam: false}))
  openapi.isOriginVerified = vi.fn(async () => ({is_verified: null}))
})

/**
 * Both ends are excluded unless stated otherwise, and null leaves an end open.
 */
const range = (min: number | null, max: number | null, minIncluded = false, maxIncluded = false) => ({
  min,
  max,
  minIncluded,
  maxIncluded,
})

// Where several thresholds match, the graver level wins: 7 lies above both 0 and 5, so it is
// forbidden and not just danger. A custom threshold replaces the default as a whole: 3 would be a
// warning by default, but the custom set knows only 20 to 30, so there is no level.
it.each<{
  type: SecurityRule['valueDefine']['type']
  threshold: RuleThreshold
  custom?: RuleThreshold
  value: RuleValue
  level: string | null
}>([
  {type: 'boolean', threshold: {danger: true, safe: false}, value: false, level: 'safe'},
  {type: 'enum', threshold: {danger: ['a'], warning: ['a', 'b']}, value: 'b', level: 'warning'},
  {type: 'int', threshold: {danger: range(0, null), forbidden: range(5, null)}, value: 7, level: 'forbidden'},
  {type: 'int', threshold: {safe: range(0, 10, true)}, value: 0, level: 'safe'},
  {type: 'int', threshold: {safe: range(0, 10, true)}, value: 10, level: null},
  {type: 'percent', threshold: {safe: range(null, 5, false, true)}, value: 5, level: 'safe'},
  {type: 'float', threshold: {safe: range(null, null)}, value: null, level: null},
  {
    type: 'int',
    threshold: {warning: range(0, 5), danger: range(5, 9)},
    custom: {warning: range(20, 30)},
    value: 3,
    level: null,
  },
])('a $type of $value is $level', ({type, threshold, custom, value, level}) => {
  const rule = {
    id: '0',
    enable: true,
    requires: [],
    getValue: () => value,
    valueDescription: 'page.securityEngine.yes' as const,
  }
  expect(
    strategyDecision(value, {...rule, valueDefine: {type}, defaultThreshold: threshold, customThreshold: custom}),
  ).toBe(level)
})

describe('a site that asks to connect', () => {
  it('is judged by lists, by its popularity and by what the person thinks of it', async () => {
    const service = await start()
    expect(await levels(service)).toEqual({'1004': 'safe'})
    // Every source but one now reports a scam, so rule 1003 stays out of the result while 1001 and
    // 1002 appear.
    openapi.getOriginIsScam = async (_origin, source) => ({is_scam: source !== 'scamsniffer'})
    service.addOriginBlacklist(SITE)
    // Rule 1004 still says safe: each rule is judged for itself, and no result overrules another.
    expect(await levels(service)).toEqual({'1001': 'forbidden', '1002': 'danger', '1004': 'safe', '1006': 'forbidden'})
  })

  it('is never called safe by a rule that could not measure', async () => {
    openapi.getOriginIsScam = () => Promise.reject(new Error('offline'))
    openapi.isOriginVerified = () => Promise.reject(new Error('offline'))
    // A failed request must show up as an error, since a missing result would look the same as a
    // rule that found nothing.
    expect(await levels(await start())).toMatchObject({
      '1001': 'error',
      '1002': 'error',
      '1003': 'error',
      '1070': 'error',
    })
  })

  it('is measured by a rule that is switched off, also after a restart', async () => {
    const service = await start()
    service.disableRule('1004')
    expect(await service.execute({origin})).toMatchObject([{id: '1004', enable: false}])
    const restarted = await start()
    expect(
      restarted
        .getRules()
        .filter(({enable}) => !enable)
        .map(({id}) => id),
    ).toEqual(['1004'])
    // With no fact in the context, no rule has what it requires, so none is run.
    expect(await restarted.execute({})).toEqual([])
  })
})

it('keeps lists without doubles, in lower case, contracts by chain', async () => {
  // Stored data may lack lists and name rules that do not exist. It has to be in place before
  // start(), because init reads it.
  storage.setItem('securityEngine', {
    userData: {originWhitelist: ['https://old.example']},
    rules: [{id: '9999', enable: false}],
  })
  const service = await start()
  service.addOriginWhitelist('https://A.example')
  service.addOriginWhitelist('https://a.EXAMPLE')
  service.removeOriginWhitelist('https://OLD.example')
  service.addAddressBlacklist('0xAB')
  for (const chainId of ['eth', 'bsc', 'eth']) service.addContractBlacklist({address: '0xAB', chainId})
  service.addContractWhitelist({address: '0xCD', chainId: 'eth'})
  // Removal needs both address and chain to match, so the entry on eth survives.
  service.removeContractWhitelist({address: '0xcd', chainId: 'bsc'})
  // Read through a new service, so the lists must have reached the storage and not just the memory
  // of the first.
  expect((await start()).getUserData()).toEqual({
    originWhitelist: ['https://a.example'],
    originBlacklist: [],
    addressBlacklist: ['0xab'],
    addressWhitelist: [],
    contractBlacklist: [
      {address: '0xab', chainId: 'eth'},
      {address: '0xab', chainId: 'bsc'},
    ],
    contractWhitelist: [{address: '0xcd', chainId: 'eth'}],
  })
  service.removeContractBlacklistFromAllChains({address: '0xAb'})
  expect(service.getUserData().contractBlacklist).toEqual([])
})
