/*
 * Offers the accounts in the wallet as recipients, on two screens that share RecipientList. The
 * first lists the person's own accounts and links to the second for watched addresses and Safes.
 * The second reads the kind from its route, looks it up in OTHER_KINDS and filters the accounts by
 * that keyring. RecipientList sorts them by balance and decides for each row whether it is
 * whitelisted or the person's own.
 */
import {type ReactNode, useLayoutEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {filterMyAccounts, isWatchOrSafeAccount, sortAccountsByBalance} from '@/core/accounts/accountUtils'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {AccountList} from '@/features/accounts/AccountList'
import {OtherAddressNav} from '@/features/accounts/OtherAddressNav'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {EmptyWhiteListHolder} from './rows/EmptyWhiteListHolder'
import {WhiteListItem} from './rows/recipientRows'

/** The kinds of address for which the wallet cannot sign by itself. */
const OTHER_KINDS = {
  watch: {
    keyring: KEYRING_CLASS.WATCH,
    title: 'page.sendPoly.selectWatchAddress',
    link: 'page.sendPoly.sendToWatchAddress',
  },
  safe: {
    keyring: KEYRING_CLASS.GNOSIS,
    title: 'page.sendPoly.selectSafeAddress',
    link: 'page.sendPoly.sendToSafeAddress',
  },
} as const

/** The person's own addresses as recipients. */
export function SelectMyAddressScreen() {
  const {t} = useTranslation()
  const {accounts} = useAccounts()
  // A link appears only if at least one account of its kind exists. With two watched addresses and
  // no Safe there is one link, so it does not lead to an empty list.
  const links = (['watch', 'safe'] as const)
    .filter(type => accounts.some(account => account.type === OTHER_KINDS[type].keyring))
    .map(type => (
      <OtherAddressNav
        key={type}
        text={t(OTHER_KINDS[type].link)}
        onPress={() => naviPush(RootNames.StackTransaction, {screen: RootNames.SelectTypeAddress, params: {type}})}
      />
    ))
  return <RecipientList accounts={filterMyAccounts(accounts)} footer={links} />
}

/** The watched addresses, or the Safes, as recipients. */
export function SelectTypeScreenScreen() {
  const navigation = useFernoAppNavigation()
  const {t} = useTranslation()
  // Any value but 'watch' is read as 'safe', so the lookup always finds an entry. The keyring is
  // split off for the filter, and `kind` keeps the texts.
  const {keyring, ...kind} = OTHER_KINDS[useRouteParams<'SelectTypeAddress'>().type === 'watch' ? 'watch' : 'safe']
  const {accounts} = useAccounts()
  const title = t(kind.title)
  // A layout effect sets the title before the screen is painted, so no other title flashes up
  // first. It runs again if the translated title changes.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])
  return <RecipientList accounts={accounts.filter(({type}) => type === keyring)} />
}

function RecipientList({accounts, footer}: {accounts: readonly Account[]; footer?: ReactNode}) {
  // Read once for the whole list and asked for each row. A watched address that is not on the
  // whitelist gets neither flag, so WhiteListItem passes `isTrusted` as false and it has to be
  // confirmed.
  const {isAddrOnWhitelist} = useWhitelist()
  // The accounts are copied before sorting, so the caller's array keeps its order. The placeholder
  // gets no `gotoAddWhitelist` and therefore shows no link.
  return (
    <NormalScreenContainer2024 type="bg1">
      <AccountList
        groups={[{key: 'recipients', accounts: sortAccountsByBalance([...accounts])}]}
        renderRow={account => (
          <WhiteListItem
            account={account}
            inWhiteList={isAddrOnWhitelist(account.address)}
            isMyImported={!isWatchOrSafeAccount(account)}
          />
        )}
        empty={<EmptyWhiteListHolder />}
        footer={footer}
        contentContainerStyle={styles.list}
      />
    </NormalScreenContainer2024>
  )
}

/**
 * Holds no colours, so it needs no theme and is made once when the module loads.
 */
const styles = StyleSheet.create({list: {paddingTop: 12, paddingBottom: 150}})
