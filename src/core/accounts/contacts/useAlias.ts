import {EventEmitter} from 'eventemitter3'
import {useSyncExternalStore} from 'react'
import {contactService} from '@/core/container'
import {useAccounts} from '../list/useAccounts'
import {getAliasName} from './apiContact'

const renames = new EventEmitter<{rename: []}>()

function onRename(listener: () => void) {
  renames.on('rename', listener)
  return () => renames.off('rename', listener)
}

/** The name of an address, also after it was renamed. Empty if it has none. */
export function useAliasName(address: string): string {
  return useSyncExternalStore(onRename, () => getAliasName(address) ?? '')
}

/** The name of an address, and a function that renames it on every screen. */
export function useAlias(address = ''): [alias: string, setAlias: (name: string) => void] {
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})
  const alias = useAliasName(address)

  function setAlias(name: string) {
    if (!address) return
    contactService.updateAlias({address, name})
    renames.emit('rename')
    void fetchAccounts()
  }
  return [alias, setAlias]
}
