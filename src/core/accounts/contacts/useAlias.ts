import {EventEmitter} from 'eventemitter3'
import {useEffect, useState, useSyncExternalStore} from 'react'
import {contactService} from '@/core/container'
import {useAccounts} from '../list/useAccounts'
import {getAliasName} from './apiContact'

const renames = new EventEmitter<{rename: []}>()

function onRename(listener: () => void) {
  renames.on('rename', listener)
  return () => renames.off('rename', listener)
}

function rename(address: string, name: string) {
  contactService.updateAlias({address, name})
  renames.emit('rename')
}

/** The name of an address, and a function that renames it on every screen. */
export function useAlias(address = ''): [alias: string, setAlias: (name: string) => void] {
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})
  const alias = useSyncExternalStore(onRename, () => getAliasName(address) ?? '')

  function setAlias(name: string) {
    if (!address) return
    rename(address, name)
    void fetchAccounts()
  }
  return [alias, setAlias]
}

/** Reads the name only when asked to, and leaves the list of accounts as it is. */
export function useAlias2(address: string, {autoFetch = false} = {}) {
  const [adderssAlias, setAddressAlias] = useState('')
  useEffect(() => {
    if (autoFetch && address) setAddressAlias(getAliasName(address) ?? '')
  }, [autoFetch, address])

  function fetchAlias() {
    if (!address) return undefined
    const alias = getAliasName(address) ?? ''
    setAddressAlias(alias)
    return alias
  }

  function updateAlias(name: string) {
    rename(address, name)
    fetchAlias()
  }
  return {adderssAlias, updateAlias, fetchAlias}
}
