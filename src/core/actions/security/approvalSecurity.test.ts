// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {beforeEach, expect, it} from 'vitest'
import {notificationService, securityEngineService} from '@/core/container'
import {EMPTY_USER_DATA} from '@/core/securityEngine/SecurityEngineService'
import {markNameOf, markOf, storeMark} from './trustMarks'
import {useApprovalSecurityEngine} from './useApprovalSecurityEngine'
import {useSecurityEngine} from './useSecurityEngine'

const SITE = 'https://shop.example'
const ADDRESS = '0xDE70000000000000000000000000000000000005'
const on = (chainId: string) => ({address: ADDRESS, chainId})

beforeEach(() => securityEngineService.updateUserData(EMPTY_USER_DATA))

it.each([
  {before: 'blocked', now: 'trusted', onFirstChain: 'noMark'},
  {before: 'blocked', now: 'noMark', onFirstChain: 'noMark'},
  {before: 'trusted', now: 'blocked', onFirstChain: 'trusted'},
  {before: 'trusted', now: 'noMark', onFirstChain: 'trusted'},
] as const)('a contract $before on two chains, then $now on one, is $onFirstChain on the other', marks => {
  storeMark(marks.before, on('eth'))
  storeMark(marks.before, on('bsc'))
  storeMark(marks.now, on('bsc'))
  const userData = securityEngineService.getUserData()
  expect(markNameOf(markOf(userData, on('eth')))).toBe(marks.onFirstChain)
  expect(markOf(userData, on('bsc'))).toEqual({
    onWhitelist: marks.now === 'trusted',
    onBlacklist: marks.now === 'blocked',
  })
})

it('never leaves an address or a site on both lists', () => {
  storeMark('trusted', on(''))
  storeMark('blocked', on(''))
  securityEngineService.addOriginBlacklist('https://shop.example')
  securityEngineService.addOriginWhitelist('https://Shop.example')
  expect(securityEngineService.getUserData()).toEqual({
    ...EMPTY_USER_DATA,
    addressBlacklist: [ADDRESS.toLowerCase()],
    originWhitelist: ['https://shop.example'],
  })
})

it('reads the marks again for a new key', () => {
  const {result, rerender} = renderHook(useSecurityEngine, {initialProps: 0})
  securityEngineService.addOriginBlacklist('https://shop.example')
  rerender(1)
  expect(result.current.userData.originBlacklist).toEqual(['https://shop.example'])
})

it('undoes a finding that was ignored twice, and keeps the others', () => {
  const {result} = renderHook(useApprovalSecurityEngine)
  const {processAllRules, processRule, unProcessRule} = result.current
  act(() => {
    processAllRules(['1043', '1018'])
    processRule('1043')
    unProcessRule('1043')
  })
  expect(result.current.currentTx.processedRules).toEqual(['1018'])
})

it.each([
  {end: 'approved', finish: async () => notificationService.resolveApproval()},
  {end: 'refused', finish: () => notificationService.rejectApproval()},
  {end: 'dismissed', finish: async () => notificationService.rejectAllApprovals()},
  {end: 'gone with its page', finish: async () => void notificationService.rejectOfPage({origin: SITE, tabId: 'tab'})},
])('forgets what was ignored once the request is $end', async ({finish}) => {
  const request = {approvalComponent: 'SignText', origin: SITE, params: {$mobileCtx: {fromTabId: 'tab'}}}
  const answer = Promise.allSettled([notificationService.requestApproval(request)])
  const {result} = renderHook(useApprovalSecurityEngine)
  act(() => result.current.processAllRules(['1088']))
  await act(finish)
  await answer
  expect(result.current.currentTx.processedRules).toEqual([])
})
