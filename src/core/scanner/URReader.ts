import type {URDecoder} from '@ngraveio/bc-ur'

/** Far above what a wallet with thousands of addresses needs. */
const MAX_PARTS = 10_000
/** After so many parts of other messages in a row, the camera has turned to another code. */
const MAX_STRANGERS = 8

/** "ur:type/number-count/data", or "ur:type/data" for a message of one part. */
const PART = /^ur:[^/]+\/(?:\d+-(\d+)\/)?[^/]+$/i

interface URMessage {
  type: string
  cbor: Uint8Array
}

/** The decoder makes lists as long as the count that a part claims, so that count is bounded here. */
export function isURPart(code: string): boolean {
  const match = PART.exec(code)
  return match !== null && Number(match[1] ?? 1) <= MAX_PARTS
}

/** Puts together the messages of animated QR codes (BC-UR), one after the other. */
export class URReader {
  readonly #Decoder: typeof URDecoder
  #decoder: URDecoder
  #strangers = 0

  /** Takes the class that `loadBcUr` gives. */
  constructor(Decoder: typeof URDecoder) {
    this.#Decoder = Decoder
    this.#decoder = new Decoder()
  }

  /** Of the message that is being collected, from 0 to 1. */
  get progress(): number {
    return this.#decoder.getProgress()
  }

  /** Takes whatever the camera saw. Gives the message with the last part that was missing. */
  receive(code: string): URMessage | undefined {
    if (!isURPart(code)) return undefined
    const decoder = this.#decoder
    this.#strangers = isTaken(decoder, code) ? 0 : this.#strangers + 1
    // A decoder stays with the first message that it saw, also with a useless one. It must not block the right one.
    const isCollecting = decoder.expectedPartCount() > 0 && !decoder.isComplete() && !decoder.isError()
    if (!isCollecting || this.#strangers >= MAX_STRANGERS) this.#decoder = new this.#Decoder()
    return decoder.isComplete() ? decoder.resultUR() : undefined
  }
}

function isTaken(decoder: URDecoder, part: string): boolean {
  try {
    return decoder.receivePart(part)
  } catch {
    // A camera sees all kinds of codes. One that is not ours is no failure.
    return false
  }
}
