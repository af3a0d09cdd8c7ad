import type {URDecoder} from '@ngraveio/bc-ur'
import {gunzipText} from './gunzipText'

/** Both are far above what a wallet with thousands of addresses needs. */
const MAX_TEXT_BYTES = 4 * 1024 * 1024
const MAX_PARTS = 10_000

/** "ur:type/number-count/data", or "ur:type/data" for a message of one part. */
const PART = /^ur:[^/]+\/(?:\d+-(\d+)\/)?[^/]+$/

const SCANS_PER_PROGRESS = 3

/** Puts together the animated QR code of the browser extension: a gzip stream of text in the parts of a BC-UR message. */
export class SyncCodeReader {
  readonly #Decoder: typeof URDecoder
  #decoder: URDecoder
  #scans = 0
  #progress = 0

  /** Takes the class that `loadBcUr` gives. */
  constructor(Decoder: typeof URDecoder) {
    this.#Decoder = Decoder
    this.#decoder = new Decoder()
  }

  /** From 0 to 1. */
  get progress(): number {
    return this.#progress
  }

  /** Takes whatever the camera saw. Gives the text with the last part that was missing. */
  receive(code: string): string | undefined {
    if (!isPart(code)) return undefined
    const text = this.#decode(code)
    // A decoder stays with the first message that it saw, also with a useless one. It must not block the right one.
    if (text === undefined && !this.#isCollecting()) this.#startOver()
    return text
  }

  #decode(part: string): string | undefined {
    const decoder = this.#decoder
    try {
      decoder.receivePart(part)
      if (this.#scans++ % SCANS_PER_PROGRESS === 0) this.#progress = decoder.getProgress()
      // The bytes stand in the message as they are, without the CBOR header that the name suggests.
      return decoder.isComplete() ? gunzipText(decoder.resultUR().cbor, MAX_TEXT_BYTES) : undefined
    } catch {
      // A camera sees all kinds of codes. One that is not ours is no failure.
      return undefined
    }
  }

  #isCollecting(): boolean {
    const decoder = this.#decoder
    return decoder.expectedPartCount() > 0 && !decoder.isComplete() && !decoder.isError()
  }

  #startOver() {
    this.#decoder = new this.#Decoder()
    this.#scans = 0
    this.#progress = 0
  }
}

/** The decoder makes lists as long as the count that a part claims, so that count is bounded here. */
function isPart(code: string): boolean {
  const match = PART.exec(code)
  return match !== null && Number(match[1] ?? 1) <= MAX_PARTS
}
