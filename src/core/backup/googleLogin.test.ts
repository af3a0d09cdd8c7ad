// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {cloudFiles, googleSignIn, pretendCloud, resetCloud} from '@/platform/cloud'
import {pretendOs} from '@/platform/os'
import {loginIfNeeded} from './googleLogin'
import {useAutoGoogleSignIfPreviousSignedOnTop, useGoogleSign} from './useGoogleSign'

beforeEach(resetCloud)
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
  pretendOs('android')
})

it('needs no sign-in on iOS', async () => {
  pretendOs('ios')
  expect(await loginIfNeeded()).toEqual({needLogin: false, accessToken: ''})
  expect(googleSignIn.grantedScopes()).toEqual([])
})

it('asks again after a cancel, and not once the person is signed in', async () => {
  pretendCloud({signsInAs: ''})
  await expect(loginIfNeeded()).rejects.toThrow('login failed')
  pretendCloud({})
  const first = await loginIfNeeded()
  // From here a new sign-in would be cancelled. The equal result shows that the granted scope is
  // enough and the person is not asked.
  pretendCloud({signsInAs: ''})
  expect(await loginIfNeeded()).toEqual(first)
})

it('asks again whoever signed in without allowing the use of Google Drive', async () => {
  vi.spyOn(googleSignIn, 'grantedScopes').mockReturnValue([])
  const asked = vi.spyOn(googleSignIn, 'signIn')
  await expect(loginIfNeeded()).rejects.toThrow('login failed')
  await expect(loginIfNeeded()).rejects.toThrow('login failed')
  // One question for each call: the refreshes that follow within a call take a token without
  // opening the sign-in again.
  expect(asked).toHaveBeenCalledTimes(2)
})

it.each([
  {drive: 'refuses', answer: () => Promise.reject(new Error('401'))},
  {drive: 'never answers', answer: () => new Promise<boolean>(() => {})},
])('replaces a token that Google Drive $drive', async ({answer}) => {
  const {accessToken: dead} = await loginIfNeeded()
  vi.useFakeTimers()
  // Only the first check gets this answer. The check after the refresh reaches the real call and
  // accepts the new token, which ends the loop.
  vi.spyOn(cloudFiles, 'exists').mockImplementationOnce(answer)
  const login = loginIfNeeded()
  // As long as TOKEN_CHECK_TIME, after which a check without an answer counts as failed. The fake
  // timers must be in place before the login starts, or its sleep would run on the real clock.
  await vi.advanceTimersByTimeAsync(5000)
  expect((await login).accessToken).not.toBe(dead)
  expect(cloudFiles.accessToken()).toBe((await login).accessToken)
})

it('stops after three new tokens', async () => {
  pretendCloud({fault: 'refuses tokens'})
  const cleared = vi.spyOn(googleSignIn, 'clearCachedAccessToken')
  await loginIfNeeded()
  // The token is checked four times but replaced after the first three only. The login still
  // resolves, since the last refresh did give a token.
  expect(cleared).toHaveBeenCalledTimes(3)
})

it('renews an earlier sign-in at the start, and leaves no token after a sign-out', async () => {
  // Must come before the hooks are drawn: useGoogleSign reads previousSigned once, at its first
  // drawing, and the renewal gives up when nobody has signed in before.
  await googleSignIn.signIn()
  const {result} = renderHook(() => {
    useAutoGoogleSignIfPreviousSignedOnTop()
    return useGoogleSign()
  })
  await waitFor(() => expect(result.current).toMatchObject({isLoginedGoogle: true, previousSigned: true}))
  await act(() => result.current.doGoogleSignOut())
  expect(result.current.isLoginedGoogle).toBe(false)
  // The sign-out has also emptied the token in cloudFiles, not just the state of the hook, so a
  // direct call is refused.
  await expect(cloudFiles.exists('/')).rejects.toThrow('refused the token')
})
