/*
 * Lists the accounts that a sync has added and lets the person finish to the home screen. The
 * route says which accounts are new, while the account list supplies their present state, and the
 * screen shows the overlap of the two. Balances are renewed for all new accounts, histories for
 * the first few shown. A failed load of the account list puts a retry above the rows.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isSameAccount} from '@/core/accounts/accountUtils'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSortAddressList} from '@/core/accounts/list/useSortAddressList'
import {preferenceService} from '@/core/container'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {syncMultiAddressesHistory} from '@/core/history/sync/syncAddresses'
import {useRenewedBalances} from '@/core/portfolio/balances/useRenewedBalances'
import {AddressItemInner2024} from '@/features/accounts/AddressItemEntry'
import {t as translateNow} from '@/i18n'
import {FooterButtonScreenContainer} from '@/ui/components/FooterButtonScreenContainer'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {Celebration} from '../success/Celebration'

/**
 * Counts accounts from the top of the sorted list, so the histories fetched are those of the first
 * rows.
 */
const HISTORIES_TO_SYNC = 5

/** The end of a sync: the addresses that the extension has brought. */
export function SyncExtensionAccountSuccessfulScreen() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const {safeTop} = useSafeSizes()
  const {shown, status, fetchAccounts} = useSyncedAccounts()
  // Runs once after the first render. `translateNow` is no hook value, so a change of language
  // does not show the message again.
  useEffect(() => toast.success(translateNow('page.syncExtension.importedSuccessfully')), [])

  function finish() {
    resetNavigationTo(navigation, 'Home')
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.SCAN_SYNC_EXTENSION_DONE)
  }

  // Without a header the screen must add the safe area at the top itself. The container is a plain
  // view because `RowList` does the scrolling.
  return (
    <>
      <FooterButtonScreenContainer
        as="View"
        noHeader
        style={[styles.screen, {paddingTop: safeTop}]}
        footerBottomOffset={56}
        buttonProps={{title: t('global.Done'), onPress: finish}}
      >
        <Text role="heading" style={styles.title}>
          {t('page.syncExtension.imported')}
        </Text>
        {status === 'error' && <LoadFailure onRetry={fetchAccounts} />}
        <RowList
          data={shown}
          keyExtractor={({address, type, brandName}) => `${address} ${type} ${brandName}`}
          // Cards move as their balances arrive, and the list must not scroll after them.
          maintainVisibleContentPosition={NO_ANCHOR}
          contentContainerStyle={styles.list}
          renderItem={({item}) => (
            <View testID="synced-account" style={styles.row}>
              <AddressItemInner2024 hiddenArrow account={item} style={styles.card} />
            </View>
          )}
        />
      </FooterButtonScreenContainer>
      <Celebration />
    </>
  )
}

/** The new accounts as the wallet has them now. Fetches their balances, and the history of the first few. */
function useSyncedAccounts() {
  const {newAccounts = []} = useRouteParams<'SyncExtensionAccountSuccess'>()
  const {accounts, status, fetchAccounts} = useAccounts()
  // Sorts the whole wallet first and filters afterwards, which keeps the order. A new account that
  // the wallet does not have, or not yet, is left out until it appears in `accounts`.
  const synced = useSortAddressList(accounts).filter(account => newAccounts.some(it => isSameAccount(it, account)))

  // Joined into one string so that the effect below compares by content. An array would be new on
  // each render and start the sync each time. With eight accounts the string holds five addresses,
  // and it changes when sorting moves another account into those five or reorders them.
  const firstAddresses = synced
    .slice(0, HISTORIES_TO_SYNC)
    .map(({address}) => address)
    .join()
  useEffect(() => {
    // The test is needed because splitting an empty string gives one empty address, not an empty
    // list.
    if (firstAddresses) void syncMultiAddressesHistory(firstAddresses.split(','))
  }, [firstAddresses])

  // Takes the addresses from the route, not from `synced`, so that balances need not wait for the
  // account list.
  useRenewedBalances(newAccounts.map(({address}) => address))
  return {shown: synced, status, fetchAccounts}
}

/**
 * The space between cards is padding inside each row, as the rows are laid out by the list one by
 * one.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  screen: {backgroundColor: colors2024['neutral-bg-1']},
  title: {...roundedFont(20, '700', 26), padding: 20, textAlign: 'center', color: colors2024['neutral-title-1']},
  list: {paddingHorizontal: 20},
  row: {paddingBottom: 12},
  card: {overflow: 'hidden', borderWidth: 1, borderColor: colors2024['neutral-line']},
}))
