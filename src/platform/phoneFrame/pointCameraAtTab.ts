/** For trying the scanner with one screen: the app's camera sees a tab or window until the person stops sharing it. */
export async function pointCameraAtTab(app: Window) {
  const shared = await navigator.mediaDevices.getDisplayMedia({video: true}).catch(nothingIfCancelled)
  if (!shared) return
  const devices = app.navigator.mediaDevices
  const realCamera = devices.getUserMedia.bind(devices)
  devices.getUserMedia = async constraints => (shared.active ? shared.clone() : realCamera(constraints))
}

function nothingIfCancelled(error: unknown): undefined {
  if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error
}
