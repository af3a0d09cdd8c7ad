/*
 * Builds the list of actions for one address, each with a name to translate, an icon, a handler
 * and perhaps a badge. Swap, send and bridge first make the account current in their scene, while
 * receive and approvals get it as a route parameter. `useSafeActions` takes this list and
 * rearranges it by `name`, so a renamed action has to be changed there too.
 */
import type {Account} from '@/core/accounts/Account'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useOnBalancesRenewed} from '@/core/portfolio/balances/renewBalances'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {useApprovalAlert} from '@/core/revoke/approvalAlerts'
import type {TextIn} from '@/i18n'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import {RcIconApproval, RcIconBridge, RcIconReceive, RcIconSend, RcIconSwap} from '../homeIcons'

export interface AddressAction {
  name: TextIn<'page.home.services'>
  Icon: IconComponent
  run: () => unknown
  /**
   * `useSafeActions` uses '!' for a queue that failed to load.
   */
  badge?: number | '!'
}

/** What can be done with one address, in the order of the buttons. */
export function useAddressActions(account: Account): AddressAction[] {
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {navigateToSendPolyScreen} = useSendRoutes()
  const {approvalRiskAlert, loadApprovalStatus} = useApprovalAlert({account})
  // Registers the approval check for renewed balances of this address, so that the badge does not
  // rest on the first load alone.
  useOnBalancesRenewed(loadApprovalStatus, account.address)
  const isWatched = account.type === KEYRING_TYPE.WatchAddressKeyring

  // These screens act for the account of their scene.
  const asPayer = (open: () => void) => async () => {
    // Has to finish before `open` runs, or the form could start with the account that the scene
    // had before. A rejected switch leaves the form closed.
    await switchSceneCurrentAccount('MakeTransactionAbout', account)
    open()
  }
  const openForm = (screen: 'Swap' | 'Bridge') => asPayer(() => naviPush(RootNames.StackTransaction, {screen}))
  const openFor = (screen: 'Receive' | 'Approvals') => () =>
    naviPush(RootNames.StackTransaction, {screen, params: {account}})

  return [
    {name: 'swap', Icon: RcIconSwap, run: openForm(RootNames.Swap)},
    {name: 'send', Icon: RcIconSend, run: asPayer(() => navigateToSendPolyScreen(true))},
    {name: 'receive', Icon: RcIconReceive, run: openFor(RootNames.Receive)},
    {name: 'bridge', Icon: RcIconBridge, run: openForm(RootNames.Bridge)},
    {
      name: 'approvals',
      Icon: RcIconApproval,
      run: openFor(RootNames.Approvals),
      badge: isWatched ? 0 : approvalRiskAlert,
    },
  ]
}
