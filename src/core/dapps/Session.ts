import {PROVIDER_CHANNEL} from './pageProtocol'

/** The app's end of a channel to one page. */
export interface PageBridge {
  port: {postMessage(message: unknown, targetOrigin?: string): void}
}

interface SessionProps {
  origin: string
  icon: string
  name: string
}

/** Who a page is, and how to reach it. */
export class Session {
  origin = ''
  icon = ''
  name = ''
  readonly pms: PageBridge[] = []

  constructor(props?: SessionProps) {
    if (props) this.setProp(props)
  }

  setProp({origin, icon, name}: SessionProps) {
    this.origin = origin
    this.icon = icon
    this.name = name
  }

  setPortMessage(bridge: PageBridge) {
    if (!this.pms.includes(bridge)) this.pms.push(bridge)
  }

  pushMessage(method: string, params?: unknown) {
    for (const {port} of this.pms) port.postMessage({name: PROVIDER_CHANNEL, data: {method, params}}, this.origin)
  }
}
