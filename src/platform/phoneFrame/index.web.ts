import {pretendBiometry} from '../keychain'
import {pretendOs} from '../os'
import {pointCameraAtTab} from './pointCameraAtTab'

const PHONE = {width: 390, height: 844}
const SENSORS = ['Fingerprint', 'TouchID', 'FaceID', null] as const

export function showPhoneFrame(): boolean {
  if (window !== window.top || window.innerWidth < PHONE.width * 1.5) return false
  const phone = element('iframe', {
    src: location.href,
    title: 'Ferno',
    style: `width:${PHONE.width}px;height:min(${PHONE.height}px,100vh);border:0;border-radius:24px;background:#fff`,
  })
  phone.allow = 'clipboard-read; clipboard-write; camera'
  const page = element('main', {
    style: 'display:flex;gap:32px;align-items:center;justify-content:center;height:100vh;background:#d8dbe4',
  })
  page.append(phone, controls(phone))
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
    button('Back button', () => app().dispatchEvent(new KeyboardEvent('keydown', {key: 'Escape'}))),
    button('Point the camera at a tab', () => pointCameraAtTab(app())),
    button('Take a screenshot', () => app().dispatchEvent(new Event('simulate-screenshot'))),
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

function button(text: string, press: () => void) {
  const made = element('button', {style: 'padding:8px;border:0;border-radius:8px;font:inherit;cursor:pointer'})
  made.textContent = text
  made.addEventListener('click', press)
  return made
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, attributes: Record<string, string>) {
  const made = document.createElement(tag)
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, value)
  return made
}
