import {bytesToHex, hexToBytes, randomBytes} from '@noble/hashes/utils.js'
import {button, DEVICE_SHELF_ID, element} from '../phoneFrame/elements'
import type {SimulatedDevice} from './SimulatedDevice'

const CARD = 'flex-direction:column;gap:8px;padding:12px;border-radius:12px;background:#20242f;color:#fff'
const OVER_THE_APP = 'position:fixed;inset:8px 8px auto;z-index:2147483647;font:14px system-ui'

const shown = new Set<SimulatedDevice>()

/** Stays in the browser's storage, so that the device still has its addresses after a reload. */
export function simulatedSeed(name: string): Uint8Array {
  const key = `ferno.simulation.seed.${name}`
  const seed = localStorage.getItem(key) ?? bytesToHex(randomBytes(32))
  localStorage.setItem(key, seed)
  return hexToBytes(seed)
}

/** The device lies beside the phone. In a window without room for that, it lies over the app while it asks something. */
export function showDevice(device: SimulatedDevice) {
  if (shown.has(device)) return
  shown.add(device)
  const shelf = window.frameElement?.ownerDocument.getElementById(DEVICE_SHELF_ID)
  const card = element('section', {
    'aria-label': `Simulated ${device.name}`,
    style: shelf ? CARD : `${CARD};${OVER_THE_APP}`,
  })
  const draw = () => {
    card.style.display = shelf || device.needsAttention ? 'flex' : 'none'
    card.replaceChildren(`Simulated ${device.name}`, screenOf(device), controlsOf(device))
  }
  device.on('change', draw)
  draw()
  ;(shelf ?? document.body).append(card)
  // The shelf outlives a reload of the app.
  window.addEventListener('pagehide', () => card.remove())
}

function screenOf({display}: SimulatedDevice) {
  const screen = element('output', {
    style: 'max-height:120px;overflow:auto;padding:8px;background:#000;font:13px monospace;overflow-wrap:anywhere',
  })
  screen.textContent = display
  return screen
}

function controlsOf({controls}: SimulatedDevice) {
  const row = element('div', {style: 'display:flex;flex-wrap:wrap;gap:6px'})
  row.append(...controls.map(({label, press}) => button(label, press)))
  return row
}
