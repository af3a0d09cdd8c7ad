/*
 * Ties a React component to the Keystone keyring, whose `change` events make React read the
 * pending request again.
 */
import {useState, useSyncExternalStore} from 'react'
import {keyringService} from '@/core/container'
import {KeystoneKeyring} from './KeystoneKeyring'
import type {QRSignRequest} from './signRequest'

/** The request that waits for the Keystone's signature. */
export function useSignRequest(): QRSignRequest | undefined {
  // State keeps one pair of functions for the component's life; a new `subscribe` on each render
  // would make React subscribe again.
  const [{subscribe, read}] = useState(watchKeyring)
  return useSyncExternalStore(subscribe, read)
}

function watchKeyring() {
  const found = keyringService.getKeyringByType(KeystoneKeyring.type)
  const keyring = found instanceof KeystoneKeyring ? found : undefined
  return {
    read: () => keyring?.signRequest,
    subscribe(onChange: () => void) {
      keyring?.interaction.on('change', onChange)
      return () => void keyring?.interaction.off('change', onChange)
    },
  }
}
