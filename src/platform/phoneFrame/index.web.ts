import {cloudFault, pretendCloudFault} from '../cloud/browserFault'
import {CLOUD_FAULTS} from '../cloud/Cloud'
import {pretendBiometry} from '../keychain'
import {pretendOs} from '../os'
import {button, DEVICE_SHELF_ID, element} from './elements'
import {pointCameraAtTab} from './pointCameraAtTab'

const PHONE = {width: 390, height: 844}
const SENSORS = ['Fingerprint', 'TouchID', 'FaceID', null] as const

/** The phone between its devices and its controls. A window without room for that has both on one side. */
const LAYOUT = `
  main {
    display: grid;
    grid: 'shelf phone controls' / 260px auto 180px;
    gap: 32px;
    place-content: center;
    align-items: center;
    height: 100vh;
    background: #d8dbe4;
  }
  @media (width < 930px) {
    main {
      grid: 'phone controls' auto 'phone shelf' 1fr / auto minmax(0, 260px);
      gap: 16px;
      align-items: start;
    }
  }`

export function showPhoneFrame(): boolean {
  if (window !== window.top) return false
  const hasRoom = matchMedia(`(width >= ${PHONE.width * 1.5}px)`)
  // The app cannot move into a frame or out of it while it runs.
  hasRoom.addEventListener('change', () => location.reload())
  if (!hasRoom.matches) return false

  const phone = element('iframe', {
    src: location.href,
    title: 'Ferno',
    style: `grid-area:phone;width:${PHONE.width}px;height:min(${PHONE.height}px,100vh);border:0;border-radius:24px;background:#fff`,
  })
  phone.allow = 'clipboard-read; clipboard-write; camera'
  const layout = element('style', {})
  layout.textContent = LAYOUT
  const page = element('main', {})
  page.append(deviceShelf(), phone, controls(phone))
  document.body.replaceChildren(layout, page)
  return true
}

/** What a hand does to a phone and a browser cannot: the app hears of it through the simulated platform. */
function controls(phone: HTMLIFrameElement) {
  const app = () => phone.contentWindow ?? window
  const root = () => app().document.documentElement
  const panel = element('aside', {
    style: 'grid-area:controls;display:flex;flex-direction:column;gap:8px;font:14px system-ui',
  })
  panel.append(
    'Simulated phone',
    button('Android rules', () => restart(() => pretendOs('android'))),
    button('iOS rules', () => restart(() => pretendOs('ios'))),
    ...SENSORS.map(sensor =>
      button(`Sensor: ${sensor ?? 'none'}`, () => restart(() => pretendBiometry({type: sensor}))),
    ),
    cloudFaultChoice(),
    button('Back button', () => {
      const press = new KeyboardEvent('keyup', {key: 'Escape', code: 'BrowserBack', bubbles: true})
      app().document.dispatchEvent(press)
    }),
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
    style:
      'grid-area:shelf;display:flex;flex-direction:column;gap:12px;max-height:100vh;overflow:auto;font:14px system-ui',
  })
  shelf.append('A simulated hardware wallet appears here when the app looks for one.')
  return shelf
}
