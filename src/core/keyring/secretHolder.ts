import {keyringService} from '@/core/container'
import {randomUUID} from '@/platform/crypto'

/** What screens of one flow hand on to each other and nobody else may see. */
export interface HeldSecret {
  /** A seed phrase. */
  mnemonics?: string
  passphrase?: string
  privateKey?: string
}

const secrets = new Map<string, HeldSecret>()

/**
 * Keeps seed phrases, passphrases and private keys in memory while a flow goes from screen to screen. Routes reach the
 * address bar and the history of a browser, so they carry only the handle.
 */
export const secretHolder = {
  put(secret: HeldSecret): string {
    const handle = randomUUID()
    secrets.set(handle, secret)
    return handle
  },
  /** Nothing after the flow has ended or the wallet was locked: the screen then leaves. */
  get(handle: string | undefined): HeldSecret | undefined {
    return handle === undefined ? undefined : secrets.get(handle)
  },
  /** The last screen of a flow calls this. */
  clear() {
    secrets.clear()
  },
}

keyringService.on('lock', secretHolder.clear)
keyringService.on('deletedAllKeys', secretHolder.clear)
