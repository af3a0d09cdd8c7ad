import {useTranslation} from 'react-i18next'
import {useAliasName} from '@/core/accounts/contacts/useAlias'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {Warning} from '../frame/Warning'

/** Stands above what a Safe's execution moves, which would read as paid by the address that signs. */
export function PayingSafe({address}: {address: string}) {
  const {t} = useTranslation()
  const name = nameBeside(address, useAliasName(address))
  const short = ellipsisAddress(address)
  const safe = name ? `${isolateDirection(name)} (${short})` : short
  return <Warning isHint text={t('page.signTx.safeTx.paidBySafe', {safe})} />
}
