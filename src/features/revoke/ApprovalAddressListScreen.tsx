/*
 * Lists the person's accounts with the number of approvals and of alerts for each, and opens the
 * approvals of the one that is tapped. A hook joins three sources, the account list, the approval
 * counts and the alert counts, into sorted rows. The same reload serves the retry button and the
 * moment the screen is in front. Failures do not clear the list: they put a notice above the rows
 * that are there.
 */
import {StyleSheet, View} from 'react-native'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useApprovalAlertCounts} from '@/core/revoke/approvalAlerts'
import {useApprovalsCount} from '@/core/revoke/useApprovalsCount'
import {AddressEmptyContainer} from '@/features/accounts/AddressEmptyContainer'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {ApprovalAddressRow} from './addresses/ApprovalAddressRow'

/** Asks whose approvals to review. Addresses with risky ones come first. */
export function ApprovalAddressListScreen() {
  const {safeOffBottom} = useSafeSizes()
  const {rows, status, hasFailed, reload} = useCountedAccounts()
  // The empty notice waits for success, so it does not claim that there are no accounts while they
  // are loading or after loading failed.
  return (
    <NormalScreenContainer2024>
      <RowList
        data={rows}
        keyExtractor={({account}) => `${account.address}/${account.type}`}
        renderItem={({item}) => (
          <View style={styles.row}>
            <ApprovalAddressRow
              {...item}
              onSelect={() =>
                naviPush(RootNames.StackTransaction, {screen: RootNames.Approvals, params: {account: item.account}})
              }
            />
          </View>
        )}
        maintainVisibleContentPosition={NO_ANCHOR}
        contentContainerStyle={{paddingTop: 16, paddingHorizontal: 20, paddingBottom: 28 + safeOffBottom}}
        ListHeaderComponent={hasFailed ? <LoadFailure onRetry={reload} /> : null}
        ListEmptyComponent={status === 'success' ? <AddressEmptyContainer /> : null}
      />
    </NormalScreenContainer2024>
  )
}

function useCountedAccounts() {
  const {accounts, status, fetchAccounts} = useMyAccounts({disableAutoFetch: true})
  const {address2Count, address2Failed, getAllApprovalCount} = useApprovalsCount()
  const {alertInfo, forceUpdate} = useApprovalAlertCounts(600_000)

  // None of the requests is awaited, so the counts are asked for the accounts of this render and
  // not for those that fetchAccounts is about to bring.
  function reload() {
    void fetchAccounts()
    void getAllApprovalCount(accounts)
    // The badges must not go on warning of what was just revoked.
    forceUpdate()
  }
  const hasAccounts = accounts.length > 0
  // Without accounts there is nothing to count, so the callback then does nothing.
  useWhileInFront(() => hasAccounts && reload(), hasAccounts)

  // The second sort decides and the first breaks its ties, because sorting is stable. Take A with
  // 12 approvals and no alerts, B with 3 and 2 alerts, C with 7 and no alerts: the first sort
  // gives A, C, B and the second B, A, C. Unknown counts sort as 0. The map makes a new array, so
  // sorting leaves accounts untouched.
  const rows = accounts
    .map(account => {
      // The counts are looked up by lower-case address. Two accounts with the same address but
      // different types share them, which is why the list key also holds the type.
      const address = account.address.toLowerCase()
      const approvalCount = address2Count[address]
      return {
        account,
        approvalCount,
        alertCount: alertInfo.address2count[address],
        hasFailed: Boolean(address2Failed[address]),
      }
    })
    .sort((a, b) => (b.approvalCount ?? 0) - (a.approvalCount ?? 0))
    .sort((a, b) => (b.alertCount ?? 0) - (a.alertCount ?? 0))
  // A missing alert count is a failure only after the alerts have finished loading and the
  // approvals of that row are known. Before that the row is merely waiting.
  const lacksAlerts =
    !alertInfo.loading && rows.some(row => row.approvalCount !== undefined && row.alertCount === undefined)
  return {rows, status, reload, hasFailed: status === 'error' || lacksAlerts || rows.some(row => row.hasFailed)}
}

const styles = StyleSheet.create({row: {paddingBottom: 12}})
