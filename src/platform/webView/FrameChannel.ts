import {type FrameReport, HELLO, readReport} from './framePage'

interface FrameChannelOptions {
  frame: HTMLIFrameElement
  /** `origin` is the page's own, which no page can forge. */
  onReport(report: FrameReport, origin: string): void
}

/** Talks with whatever page shows in a frame. Each page has a channel of its own, which ends with the page. */
export class FrameChannel {
  readonly #options: FrameChannelOptions
  #port?: MessagePort
  #origin?: string

  constructor(options: FrameChannelOptions) {
    this.#options = options
    window.addEventListener('message', this.#greet)
  }

  readonly #greet = ({source, data, origin, ports}: MessageEvent) => {
    const {frame, onReport} = this.#options
    const [port] = ports
    if (data !== HELLO || !port || source !== frame.contentWindow) return
    this.#port?.close()
    this.#port = port
    this.#origin = origin
    port.onmessage = ({data}) => {
      const report = readReport(data, origin)
      if (report) onReport(report, origin)
    }
  }

  /** Whether there is a page that has spoken. */
  get isOpen(): boolean {
    return this.#port !== undefined
  }

  send(order: {script: string} | {hidesDialogs: boolean}) {
    this.#port?.postMessage(order)
  }

  deliver(message: unknown, targetOrigin: string) {
    const isBlank = this.#origin === 'null' && targetOrigin.startsWith('about:')
    if (isBlank || targetOrigin === this.#origin) this.#port?.postMessage({message})
  }

  /** Until the next page speaks. */
  hangUp() {
    this.#port?.close()
    this.#port = undefined
  }

  close() {
    window.removeEventListener('message', this.#greet)
    this.hangUp()
  }
}
