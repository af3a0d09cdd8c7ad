/*
 * Holds the three screens that list the wallet's addresses: its own, the watched ones and the
 * Safes. The first has its own layout and a footer that leads to the other two. Those share
 * `CommonAddressList`, which filters the accounts by keyring type and ends with a card for adding
 * another of that type.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSortAddressList} from '@/core/accounts/list/useSortAddressList'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {AccountList} from '@/features/accounts/AccountList'
import {AddressEmptyContainer} from '@/features/accounts/AddressEmptyContainer'
import {AddressItemEntry} from '@/features/accounts/AddressItemEntry'
import {AddressListScreenContainer} from '@/features/accounts/AddressListScreenContainer'
import {openAddAddressSheet} from '@/features/accounts/addressSheets'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {AddAddressCard, OwnAddressesFooter} from './listFooters'

/** The wallet's own addresses. */
export function AddressListScreen() {
  // The list is shown in the order in which the hook gives it; unlike the other two screens, this
  // one neither filters nor sorts.
  const {list, fetchAccounts} = useAccountInfo()
  // Hands the fetch to the hook instead of calling it during the render, where each update of the
  // list could set off the next fetch.
  useWhileInFront(fetchAccounts)

  return (
    <AddressListScreenContainer>
      <AccountList
        groups={[{key: 'own', accounts: list}]}
        renderRow={account => <AddressItemEntry account={account} />}
        contentContainerStyle={{paddingTop: 16, paddingHorizontal: 20, paddingBottom: 70}}
        empty={
          <View style={{marginBottom: 12}}>
            <AddressEmptyContainer />
          </View>
        }
        footer={
          <OwnAddressesFooter
            onAdd={openAddAddressSheet}
            onOpenSafes={() => navigate(RootNames.StackAddress, {screen: RootNames.SafeAddressList})}
            onOpenWatched={() => navigate(RootNames.StackAddress, {screen: RootNames.WatchAddressList})}
          />
        }
      />
    </AddressListScreenContainer>
  )
}

/**
 * The keyring type, the text and the target of the button must belong together. With a mismatch,
 * an address added here would not show up in this list.
 */
export function WatchAddressListScreen() {
  const {t} = useTranslation()
  return (
    <CommonAddressList
      type={KEYRING_TYPE.WatchAddressKeyring}
      footerButtonText={t('page.addressDetail.watchAddressListScreen.addWatchAddress')}
      footerButtonPress={() => naviPush(RootNames.StackAddress, {screen: RootNames.ImportWatchAddress2024})}
    />
  )
}

/**
 * Lists the accounts of the type for which the detail sheet also shows owners and required
 * signatures.
 */
export function SafeAddressListScreen() {
  const {t} = useTranslation()
  return (
    <CommonAddressList
      type={KEYRING_TYPE.GnosisKeyring}
      footerButtonText={t('page.addressDetail.safeAddressListScreen.addSafeAddress')}
      footerButtonPress={() => naviPush(RootNames.StackAddress, {screen: RootNames.ImportSafeAddress2024})}
    />
  )
}

/**
 * What sets the watched and the Safe list apart; the rest of their layout is shared.
 */
interface CommonAddressListProps {
  /** Of the keyring whose accounts are listed. */
  type: string
  footerButtonText: string
  footerButtonPress: () => void
}

/**
 * No `empty` is passed to the list here, so there is no placeholder of its own for a wallet
 * without such accounts.
 */
function CommonAddressList({type, footerButtonText, footerButtonPress}: CommonAddressListProps) {
  const {safeOffBottom} = useSafeSizes()
  // Automatic fetching is switched off, and nothing here starts a fetch either: the list shows the
  // accounts that `useAccounts` holds.
  const {accounts} = useAccounts({disableAutoFetch: true})
  // Filtering comes before sorting, so only accounts of this type are ordered. `filter` returns a
  // new array on each render, so its identity says nothing about whether the accounts changed.
  const list = useSortAddressList(accounts.filter(account => account.type === type))
  return (
    <NormalScreenContainer2024>
      <AccountList
        groups={[{key: type, accounts: list}]}
        renderRow={account => <AddressItemEntry account={account} />}
        contentContainerStyle={{paddingTop: 16, paddingBottom: safeOffBottom}}
        footer={<AddAddressCard text={footerButtonText} onPress={footerButtonPress} />}
      />
    </NormalScreenContainer2024>
  )
}
