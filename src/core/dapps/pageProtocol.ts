/** What the wallet and the provider that it puts into pages must agree on: both use this file. */

/** Names the messages between the two. */
export const PROVIDER_CHANNEL = 'ferno-provider'

/** The bridge answers it at once, whatever the page and the tab: so a page learns that the app hears it. */
export const SELF_CHECK_RPC_METHOD = 'ferno_selfCheck'

/** Events that the wallet pushes to connected pages. */
export const BroadcastEvent = {
  accountsChanged: 'ferno_accountsChanged',
  unlockStateChanged: 'ferno_unlockStateChanged',
  chainChanged: 'ferno_chainChanged',
  unlock: 'unlock',
  lock: 'lock',
} as const

export type BroadcastEventName = (typeof BroadcastEvent)[keyof typeof BroadcastEvent]
