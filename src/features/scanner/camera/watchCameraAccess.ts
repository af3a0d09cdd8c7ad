import {messageOf} from '@/core/foundation/errors'
import {type AppState, appState, onAppState} from '@/platform/appState'
import type {CameraAccess} from '@/platform/camera'

export type CameraState = {status: CameraAccess | 'asking'} | {status: 'failed'; message: string}

/** Asks for the camera now and whenever the person comes back to the app. Returns the function that ends this. */
export function watchCameraAccess(request: () => Promise<CameraAccess>, listener: (state: CameraState) => void) {
  let isAsking = false
  let isDue = true

  async function ask() {
    isDue = false
    isAsking = true
    const state = await request().then<CameraState, CameraState>(
      status => ({status}),
      error => ({status: 'failed', message: messageOf(error)}),
    )
    isAsking = false
    listener(state)
  }

  function follow(state: AppState) {
    // The system's question itself takes the app out of the foreground. A refusal must not bring it up again.
    if (isAsking) return
    if (state !== 'active') isDue = true
    else if (isDue) void ask()
  }

  follow(appState())
  return onAppState(follow)
}
