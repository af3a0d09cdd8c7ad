import {useTranslation} from 'react-i18next'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {useGetBinaryMode} from '@/ui/theme/useGetBinaryMode'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {SigningWait} from './SigningWait'

/** The wait of accounts whose key is on the phone. */
export function PrivatekeyWaiting({account}: ApprovalScreenProps) {
  const {t} = useTranslation()
  const isDark = useGetBinaryMode() === 'dark'
  const kind = account?.type === KEYRING_CLASS.MNEMONIC ? 'seedPhrase' : 'privateKey'
  const brand = t(`page.nextComponent.importAddress.${kind}`)
  return <SigningWait brand={brand} BrandIcon={getWalletIcon(account?.type, isDark)} />
}
