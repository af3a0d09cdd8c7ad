import type {URDecoder} from '@ngraveio/bc-ur'
import {gunzipText} from './gunzipText'
import {isURPart, URReader} from './URReader'

/** Far above what a wallet with thousands of addresses needs. */
const MAX_TEXT_BYTES = 4 * 1024 * 1024

const SCANS_PER_PROGRESS = 3

/** Puts together the animated QR code of the browser extension: a gzip stream of text in the parts of a BC-UR message. */
export class SyncCodeReader {
  readonly #reader: URReader
  #scans = 0
  #progress = 0

  /** Takes the class that `loadBcUr` gives. */
  constructor(Decoder: typeof URDecoder) {
    this.#reader = new URReader(Decoder)
  }

  /** From 0 to 1. */
  get progress(): number {
    return this.#progress
  }

  /** Takes whatever the camera saw. Gives the text with the last part that was missing. */
  receive(code: string): string | undefined {
    // The extension writes small letters.
    if (!code.startsWith('ur:') || !isURPart(code)) return undefined
    const message = this.#reader.receive(code)
    // The bytes stand in the message as they are, without the CBOR header that the name suggests.
    const text = message && textOf(message.cbor)
    if (text === undefined) this.#renewProgress()
    return text
  }

  #renewProgress() {
    const {progress} = this.#reader
    if (!progress || this.#scans % SCANS_PER_PROGRESS === 0) this.#progress = progress
    this.#scans = progress ? this.#scans + 1 : 0
  }
}

function textOf(bytes: Uint8Array): string | undefined {
  try {
    return gunzipText(bytes, MAX_TEXT_BYTES)
  } catch {
    // The message of some other app is no failure.
    return undefined
  }
}
