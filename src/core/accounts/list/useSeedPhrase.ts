import {keepPreviousData, useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {keyringService} from '@/core/container'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {t} from '@/i18n'
import type {DisplayAccount} from '../apisAccount'
import {useAccountsToDisplay} from './useAccountsToDisplay'
import {useSortAddressList} from './useSortAddressList'

/** One of the wallet's seed phrases. */
export interface WalletTypeGroup {
  type: string
  /** Names the seed phrase. */
  publicKey: string
  /** Its accounts as address lists order them. */
  list: DisplayAccount[]
}

const {HdKeyring} = KEYRING_TYPE

/** The wallet's seed phrases in the order in which they were added, those without an address too. */
export function useSeedPhrase() {
  const {accountsList, status, fetchAllAccountsToDisplay} = useAccountsToDisplay()
  const accounts = useSortAddressList(accountsList)
  const keyrings = useQuery({
    // Keyrings come and go with their accounts.
    queryKey: ['seedPhrases', accountsList.map(({address}) => address)],
    queryFn: readSeedPhrases,
    placeholderData: keepPreviousData,
  })

  useEffect(() => void fetchAllAccountsToDisplay(), [fetchAllAccountsToDisplay])

  const seedPhraseList = (keyrings.data ?? []).flatMap(({publicKey, isEmpty}): WalletTypeGroup[] => {
    const list = accounts.filter(account => account.type === HdKeyring && account.publicKey === publicKey)
    // Its accounts are still being read.
    return list.length || isEmpty ? [{type: HdKeyring, publicKey, list}] : []
  })
  return {
    seedPhraseList,
    /** The list may lack phrases. */
    isError: status === 'error' || keyrings.isError,
    refetch: () => Promise.all([fetchAllAccountsToDisplay(), keyrings.refetch()]),
    handleAddSeedPhraseAddress2024,
  }
}

async function readSeedPhrases() {
  const keyrings = await keyringService.getAllTypedAccounts()
  return keyrings
    .filter(({type}) => type === HdKeyring)
    .map(({publicKey = '', accounts}) => ({publicKey, isEmpty: accounts.length === 0}))
}

/** Goes on to the next address of the phrase. The route names the phrase by its public key and carries no secret. */
function handleAddSeedPhraseAddress2024(publicKey: string) {
  if (!publicKey) return
  navigate(RootNames.StackAddress, {
    screen: RootNames.CreateNewAddress,
    params: {useCurrentSeed: true, publicKey, title: `3. ${t('screens.addressStackTitle.ConfrimAddress')}`},
  })
}
