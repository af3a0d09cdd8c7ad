import {KEYSTONE} from '@/core/hardware/keystone/keystoneKind'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {SigningWait} from '../SigningWait'
import {QrExchange} from './QrExchange'

/** The wait of accounts whose hardware wallet signs through QR codes. */
export function KeystoneHardwareWaiting() {
  return (
    <SigningWait
      brand={KEYSTONE.name}
      BrandIcon={getWalletIcon(KEYSTONE.brandName)}
      device={KEYSTONE}
      whileWaiting={<QrExchange brand={KEYSTONE.name} />}
    />
  )
}
