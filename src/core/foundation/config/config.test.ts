/*
 * Checks which store id is derived from an installed one, and which system name the user agent
 * carries.
 */
import {afterEach, expect, it, vi} from 'vitest'
import {osName, pretendOs} from '@/platform/os'
import {APP_UA_PARIALS, androidProductionId} from './constants'

afterEach(() => pretendOs('android'))

it('knows the app of the store by the installed one', () => {
  const ids = ['app.x', 'app.x.debug', 'app.x.regression', 'app.debug.x']
  expect(ids.map(androidProductionId)).toEqual(['app.x', 'app.x', 'app.x', 'app.debug.x'])
})

it('names the phone system in the user agent', async () => {
  expect(APP_UA_PARIALS.UA_FULL_NAME).toBe('RavovOzevov/0.0.0 RavovOzevovAndroid/0.0.0')
  pretendOs('ios')
  // `isIos` is worked out once, as the constants load, so the pretended system shows only after a
  // fresh import.
  vi.resetModules()
  vi.doMock('@/platform/os', () => ({osName}))
  expect((await import('./constants')).APP_UA_PARIALS.UA_FULL_NAME).toBe('RavovOzevov/0.0.0 RavovOzevovIOS/0.0.0')
})
