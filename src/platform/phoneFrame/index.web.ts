import {cloudFault, pretendCloudFault} from '../cloud/browserFault'
import {CLOUD_FAULTS} from '../cloud/Cloud'
import {pretendBiometry} from '../keychain'
import {pretendOs} from '../os'
import {button, DEVICE_SHELF_ID, element} from './elements'
import {pointCameraAtTab} from './pointCameraAtTab'

const PHONE = {width: 390, height: 844}
const SENSORS = ['Fingerprint', 'TouchID', 'FaceID', null] as const

export function showPhoneFrame(): boolean {
  if (window !== window.top || window.innerWidth < PHONE.width * 1.5) return false
  const phone = element('iframe', {
    src: location.href,
    title: 'Ferno',
    style: `flex:none;width:${PHONE.width}px;height:min(${PHONE.height}px,100vh);border:0;border-radius:24px;background:#fff`,
  })
  phone.allow = 'clipboard-read; clipboard-write; camera'
  const page = element('main', {
    style: 'display:flex;gap:32px;align-items:center;justify-content:center;height:100vh;background:#d8dbe4',
  })
  page.append(deviceShelf(), phone, controls(phone))
  document.body.replaceChildren(page)
  return true
}

/** What a hand does to a phone and a browser cannot: the app hears of it through the simulated platform. */
function controls(phone: HTMLIFrameElement) {
  const app = () => phone.contentWindow ?? window
  const root = () => app().document.documentElement
  const panel = element('aside', {style: 'display:flex;flex-direction:column;gap:8px;width:180px;font:14px system-ui'})
  panel.append(
    'Simulated phone',
    button('Android rules', () => restart(() => pretendOs('android'))),
    button('iOS rules', () => restart(() => pretendOs('ios'))),
    ...SENSORS.map(sensor =>
      button(`Sensor: ${sensor ?? 'none'}`, () => restart(() => pretendBiometry({type: sensor}))),
    ),
    cloudFaultChoice(),
    button('Back button', () => app().dispatchEvent(new KeyboardEvent('keydown', {key: 'Escape'}))),
    button('Point the camera at a tab', () => pointCameraAtTab(app())),
    button('Take a screenshot', () => app().dispatchEvent(new Event('simulate-screenshot'))),
    button('Deliver unfinished purchases', () => app().dispatchEvent(new Event('simulate-purchase-delivery'))),
    button('Start or stop a recording', () => {
      root().dataset.captured = String(root().dataset.captured !== 'true')
      app().dispatchEvent(new Event('simulate-capture'))
    }),
  )
  const restart = (change: () => void) => {
    change()
    app().location.reload()
  }
  return panel
}

function cloudFaultChoice() {
  const choice = element('select', {
    'aria-label': 'Cloud',
    style: 'padding:8px;border:0;border-radius:8px;font:inherit',
  })
  choice.append(...CLOUD_FAULTS.map(fault => new Option(`Cloud: ${fault === 'none' ? 'works' : fault}`, fault)))
  choice.value = cloudFault()
  choice.addEventListener('change', () => pretendCloudFault(choice.value))
  return choice
}

function deviceShelf() {
  const shelf = element('aside', {
    id: DEVICE_SHELF_ID,
    style: 'display:flex;flex-direction:column;gap:12px;width:260px;max-height:100vh;overflow:auto;font:14px system-ui',
  })
  shelf.append('A simulated hardware wallet appears here when the app looks for one.')
  return shelf
}
