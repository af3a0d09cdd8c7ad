import type {SnapPoints} from './GlobalSheetCreateParams'

/** What the sheet "APPROVAL" can show. Approvals name one of them as their `approvalComponent`. */
export const APPROVAL_MODAL_NAMES = {
  Connect: 'Connect',
  SignText: 'SignText',
  SignTypedData: 'SignTypedData',
  SignTx: 'SignTx',
  WatchAddressWaiting: 'WatchAddressWaiting',
  LedgerHardwareWaiting: 'LedgerHardwareWaiting',
  KeystoneHardwareWaiting: 'KeystoneHardwareWaiting',
  OneKeyHardwareWaiting: 'OneKeyHardwareWaiting',
  PrivatekeyWaiting: 'PrivatekeyWaiting',
  ETHSign: 'ETHSign',
  Unknown: 'Unknown',
  AddChain: 'AddChain',
  AddAsset: 'AddAsset',
} as const

export type ApprovalModalName = keyof typeof APPROVAL_MODAL_NAMES

/** A waiting screen opens at the first height and goes to the second when it has a failure to describe. */
export const APPROVAL_SNAP_POINTS: Readonly<Record<ApprovalModalName, SnapPoints>> = {
  Connect: ['80%'],
  SignText: ['100%'],
  SignTypedData: ['100%'],
  SignTx: ['100%'],
  WatchAddressWaiting: [360, 400],
  LedgerHardwareWaiting: [400, 285],
  KeystoneHardwareWaiting: [440, 455],
  OneKeyHardwareWaiting: [400, 285],
  PrivatekeyWaiting: [200, 285],
  ETHSign: [300],
  Unknown: [300],
  AddChain: ['90%'],
  AddAsset: ['90%'],
}

export function isApprovalModalName(name: string): name is ApprovalModalName {
  return Object.hasOwn(APPROVAL_MODAL_NAMES, name)
}
