import type {ComponentType} from 'react'
import type {ApprovalModalName} from '@/core/foundation/sheets/approvalSheet'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {AddAsset} from '../addAsset/AddAsset'
import {AddChain} from '../addChain/AddChain'
import {Connect} from '../connect/Connect'
import {SignText, SignTypedData} from '../message/messageScreens'
import {ETHSign, Unknown} from '../refusal/refusals'
import {SignTx} from '../transaction/SignTx'
import {DeviceWaiting} from '../wait/DeviceWaiting'
import {KeystoneHardwareWaiting} from '../wait/keystone/KeystoneHardwareWaiting'
import {PrivatekeyWaiting} from '../wait/PrivatekeyWaiting'

/**
 * The screen of each approval, in alphabetical order. One without a line shows `Unknown`. A line is a function so that
 * the screen's file runs only when it is needed.
 */
export const ApprovalComponent: Partial<Record<ApprovalModalName, () => ComponentType<ApprovalScreenProps>>> = {
  AddAsset: () => AddAsset,
  AddChain: () => AddChain,
  Connect: () => Connect,
  ETHSign: () => ETHSign,
  KeystoneHardwareWaiting: () => KeystoneHardwareWaiting,
  LedgerHardwareWaiting: () => DeviceWaiting,
  OneKeyHardwareWaiting: () => DeviceWaiting,
  PrivatekeyWaiting: () => PrivatekeyWaiting,
  SignText: () => SignText,
  SignTx: () => SignTx,
  SignTypedData: () => SignTypedData,
  Unknown: () => Unknown,
}
