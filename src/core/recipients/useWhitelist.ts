import {atom, useAtom} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {contactService, keyringService, whitelistService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {makeShowAuthentication} from '@/core/lock/makeShowAuthentication'
import {t} from '@/i18n'
import {removeExchangeTag} from './exchanges'

/** The trusted recipients, in lower case. */
export const whitelistAtom = atom<string[]>([])
const enabledAtom = atom(whitelistService.isWhitelistEnabled())

const askForPassword = makeShowAuthentication({
  create: createGlobalBottomSheetModal2024,
  remove: removeGlobalBottomSheetModal2024,
})

interface AddOptions {
  /** The caller has just checked the password. */
  hasValidated?: boolean
  onAdded?: () => void
}

export function useWhitelist({disableAutoFetch = false} = {}) {
  const [whitelist, setWhitelist] = useAtom(whitelistAtom)
  const [whitelistEnabled, setEnabled] = useAtom(enabledAtom)

  function fetchWhitelist() {
    setWhitelist([...whitelistService.getWhitelist()])
    setEnabled(whitelistService.isWhitelistEnabled())
  }

  const fetchOnMount = useEffectEvent(fetchWhitelist)
  useEffect(() => {
    if (!disableAutoFetch) fetchOnMount()
  }, [disableAutoFetch])

  function addWhitelist(address: string, {hasValidated, onAdded}: AddOptions = {}) {
    const add = () => {
      whitelistService.addWhitelist(address)
      fetchWhitelist()
      onAdded?.()
    }
    if (hasValidated) add()
    else void askForPassword({title: t('page.addressDetail.add-to-whitelist'), onFinished: add})
  }

  async function removeWhitelist(address: string) {
    whitelistService.removeWhitelist(address)
    // At once: the address is no longer trusted, also if what follows fails.
    fetchWhitelist()
    await Promise.all([removeExchangeTag(address), removeStrangersAlias(address)])
  }

  return {
    whitelist,
    whitelistEnabled,
    fetchWhitelist,
    addWhitelist,
    removeWhitelist,
    isAddrOnWhitelist: (address?: string) => Boolean(address) && whitelist.some(item => isSameAddress(item, address)),
  }
}

async function removeStrangersAlias(address: string) {
  if (!(await keyringService.hasAddress(address))) contactService.removeAlias(address)
}
