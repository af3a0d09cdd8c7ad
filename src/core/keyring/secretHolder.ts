import {memoryHolder} from './memoryHolder'

/** What screens of one flow hand on to each other. */
export interface HeldSecret {
  /** A seed phrase. */
  mnemonics?: string
  passphrase?: string
  privateKey?: string
}

/** Keeps seed phrases, passphrases and private keys while a flow goes from screen to screen. */
export const secretHolder = memoryHolder<HeldSecret>()
