/*
 * Turns the route's parameters into a list of named addresses, reports the import and selects the
 * current account. Defaults fill in missing parameters.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {preferenceService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {nameOfAdded} from './nameOfAdded'

interface AddedAddress {
  address: string
  aliasName: string
}

/** What was added, for both designs of the success screen. The last address becomes the current one. */
export function useImportSuccess() {
  const params = useRouteParams<'ImportSuccess' | 'ImportSuccess2024'>()
  const {type = '', brandName = '', address = [], alias} = params
  // Accepts one address or a list: 'a' and ['a'] both become ['a']. One alias is proposed for all
  // of them.
  const added = [address].flat().map((each): AddedAddress => ({address: each, aliasName: nameOfAdded(each, alias)}))

  useEffect(() => {
    const action = `Success_Import_${getKRCategoryByType(type)}`
    void matomoRequestEvent({category: 'Import Address', action, label: brandName})
  }, [type, brandName])

  useCurrentAccount(brandName, added.at(-1)?.address)
  return {...params, type, brandName, added}
}

function useCurrentAccount(brandName: string, address?: string) {
  const {accounts} = useAccounts()
  const isFocused = useIsFocused()
  // The account may not be in the list yet. Its type is then undefined and the effect waits until
  // the list contains it.
  const account = accounts.find(other => other.brandName === brandName && isSameAddress(other.address, address))
  const type = account?.type
  useEffect(() => {
    if (!isFocused || !address || !type) return
    const current = preferenceService.getFallbackAccount()
    // Spares a second write when the account is already current. While the screen is out of focus,
    // nothing is selected.
    if (current?.brandName === brandName && isSameAddress(current.address, address)) return
    preferenceService.setCurrentAccount({address, brandName, type})
  }, [isFocused, address, brandName, type])
}
