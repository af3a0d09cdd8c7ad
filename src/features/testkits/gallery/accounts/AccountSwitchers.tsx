/*
 * Shows the account switchers of several scenes, each header beside the modal for the same
 * `forScene`, plus a header with switching disabled that has no modal.
 */
import {useDapps} from '@/core/browser/useDapps'
import {AccountSwitcherModal, AccountSwitcherModalInDappWebView} from '@/features/accounts/AccountSwitcherModal'
import {ScreenHeaderAccountSwitcher} from '@/features/accounts/ScreenHeaderAccountSwitcher'
import {Section} from '../Section'

/** They change the scenes of the wallet that they run in. */
export function AccountSwitchers() {
  // Undefined when there are no dapps: the header then reads "No site" and the modal gets no
  // active dapp.
  const [firstSite] = Object.keys(useDapps().dapps)
  return (
    <Section title="Switchers">
      <ScreenHeaderAccountSwitcher titleText="Swap" forScene="MakeTransactionAbout" />
      <AccountSwitcherModal forScene="MakeTransactionAbout" />
      <ScreenHeaderAccountSwitcher titleText="Transactions" forScene="MultiHistory" />
      <AccountSwitcherModal forScene="MultiHistory" />
      <ScreenHeaderAccountSwitcher titleText="Fixed" forScene="History" disableSwitch />
      <ScreenHeaderAccountSwitcher titleText={firstSite ?? 'No site'} forScene="@ActiveDappWebViewModal" />
      <AccountSwitcherModalInDappWebView activeDappId={firstSite} />
    </Section>
  )
}
