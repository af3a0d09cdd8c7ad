/** Events that the wallet pushes to connected pages. */
export const BroadcastEvent = {
  accountsChanged: 'ferno_accountsChanged',
  unlockStateChanged: 'ferno_unlockStateChanged',
  chainChanged: 'ferno_chainChanged',
  unlock: 'unlock',
  lock: 'lock',
} as const

export type BroadcastEventName = (typeof BroadcastEvent)[keyof typeof BroadcastEvent]
