/*
 * Plays a refusal followed by a grant against a pretended app state, and counts the questions
 * asked.
 */
import {expect, it, vi} from 'vitest'
import {pretendAppState} from '@/platform/appState'
import type {CameraAccess} from '@/platform/camera'
import {watchCameraAccess} from './watchCameraAccess'

it('asks again when the person comes back, but not after its own question was refused', async () => {
  const request = vi.fn<() => Promise<CameraAccess>>().mockResolvedValueOnce('denied').mockResolvedValue('granted')
  const listener = vi.fn()
  const stop = watchCameraAccess(request, listener)

  // Android pauses the app for the question, and resumes it only after the answer.
  pretendAppState('background')
  // Waiting for the answer matters: the trip to the background happened while the question was
  // open, so the return to `active` finds nothing due.
  await vi.waitFor(() => expect(listener).toHaveBeenCalledWith({status: 'denied'}))
  pretendAppState('active')
  expect(request).toHaveBeenCalledTimes(1)

  // No question is open now, so leaving counts and the return asks again.
  pretendAppState('background')
  pretendAppState('active')
  await vi.waitFor(() => expect(listener).toHaveBeenLastCalledWith({status: 'granted'}))
  stop()
})
