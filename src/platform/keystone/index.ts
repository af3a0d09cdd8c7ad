import {showDevice} from '../simulatedDevices'

async function loadDevice() {
  const {simulatedKeystone} = await import('./simulatedKeystone')
  showDevice(simulatedKeystone)
  return simulatedKeystone
}

/** Off the phone, the simulated device reads each QR code that the app draws for a Keystone. */
export async function showToSimulatedKeystone(code: string): Promise<void> {
  await (await loadDevice()).see(code)
}

/** Off the phone, tells the codes on the simulated device's screen until the signal is aborted. */
export async function watchSimulatedKeystone(onCode: (code: string) => void, signal: AbortSignal): Promise<void> {
  const device = await loadDevice()
  if (!signal.aborted) signal.addEventListener('abort', device.holdBeforeCamera(onCode))
}
