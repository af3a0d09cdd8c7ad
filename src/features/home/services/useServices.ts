import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import type {PlainRouteOf} from '@/core/foundation/navigation/ParamsOf'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import type {TextIn} from '@/i18n'
import {osName} from '@/platform/os'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import type {GlyphName} from '@/ui/icons/glyphs'
import {MultiHomeFeatTitle as Feat} from '../MultiHomeFeatTitle'

export interface Service {
  key: Feat
  title: TextIn<'page.home.services'>
  Icon: IconComponent
  open: () => void
}

const icon = (name: GlyphName) => glyphIcon(name, {size: 28, strokeWidth: 1.8})

const ICONS = {
  swap: icon('arrowLeftRight'),
  send: icon('send'),
  receive: icon('arrowDownLeft'),
  bridge: icon('waypoints'),
  copyTrading: icon('trendingUp'),
  history: icon('clock'),
  approvals: icon('shieldCheck'),
  gasAccount: icon('fuel'),
  dapps: icon('globe'),
  websites: icon('globe'),
  search: icon('search'),
  buy: icon('creditCard'),
}

/** The tiles of the home, in their order. */
export function useServices(): Service[] {
  const {navigateToSendPolyScreen} = useSendRoutes()
  const {toggleUseAllAccountsOnScene} = useSwitchSceneCurrentAccount()

  function openHistory() {
    toggleUseAllAccountsOnScene('MultiHistory', true)
    pushTransactionScreen(RootNames.MultiAddressHistory)
  }

  return [
    service(Feat.Swap, 'swap', () => pushTransactionScreen(RootNames.MultiSwap)),
    service(Feat.Send, 'send', () => navigateToSendPolyScreen(false)),
    service(Feat.Receive, 'receive', () => naviPush(RootNames.StackAddress, {screen: RootNames.ReceiveAddressList})),
    service(Feat.Bridge, 'bridge', () => pushTransactionScreen(RootNames.MultiBridge)),
    service(Feat.CopyTrading, 'copyTrading', () => pushTransactionScreen(RootNames.CopyTrading)),
    service(Feat.History, 'history', openHistory),
    service(Feat.Approvals, 'approvals', () =>
      navigate(RootNames.StackAddress, {screen: RootNames.ApprovalAddressList}),
    ),
    service(Feat.ZodOveraze, 'gasAccount', () => pushTransactionScreen(RootNames.ZodOveraze)),
    service(Feat.Dapps, osName() === 'ios' ? 'websites' : 'dapps', () =>
      navigate(RootNames.StackBrowser, {screen: RootNames.BrowserScreen, pop: true}),
    ),
    service(Feat.Search, 'search', () => navigate(RootNames.StackHomeNonTab, {screen: RootNames.Search})),
    service(Feat.Buy, 'buy', () => pushTransactionScreen(RootNames.MultiBuy)),
  ]
}

function service(key: Feat, title: keyof typeof ICONS, open: () => void): Service {
  return {key, title, Icon: ICONS[title], open}
}

function pushTransactionScreen(screen: PlainRouteOf<'StackTransaction'>) {
  naviPush(RootNames.StackTransaction, {screen})
}
