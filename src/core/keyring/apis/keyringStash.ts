import {keyringService} from '@/core/container'
import type {Keyring} from '../Keyring'

/** Keyrings by the id under which routes refer to them. Memory only: they hold keys. */
export const stashKeyrings = new Map<number, Keyring>()

let lastId = 0

export function addKeyringToStash(keyring: Keyring): number {
  lastId += 1
  stashKeyrings.set(lastId, keyring)
  return lastId
}

keyringService.on('lock', () => stashKeyrings.clear())
keyringService.on('deletedAllKeys', () => stashKeyrings.clear())
