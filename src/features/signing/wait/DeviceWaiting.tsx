import {APPROVAL_SNAP_POINTS} from '@/core/foundation/sheets/approvalSheet'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {SigningWait} from './SigningWait'

const HANDLE_HEIGHT = 20
const FAILURE_HEIGHT = Number(APPROVAL_SNAP_POINTS.LedgerHardwareWaiting[1]) - HANDLE_HEIGHT

/** The wait of accounts whose hardware wallet signs over Bluetooth. */
export function DeviceWaiting({account}: ApprovalScreenProps) {
  const device = findDeviceKind(account?.type)
  if (!device) throw new Error('The account belongs to no hardware wallet')
  return (
    <SigningWait
      brand={device.name}
      BrandIcon={getWalletIcon(device.brandName)}
      device={device}
      failureHeight={FAILURE_HEIGHT}
    />
  )
}
