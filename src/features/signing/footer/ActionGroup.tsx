import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportDirectSign, isAccountSupportMiniApproval} from '@/core/accounts/accountUtils'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import type {ActionRowProps} from './ActionRowProps'
import {DeviceActions} from './DeviceActions'
import {ProcessActions} from './ProcessActions'
import {SubmitActions} from './SubmitActions'

/** The row of buttons for the kind of account that signs. */
export function ActionGroup({account, ...row}: ActionRowProps & {account: KeyringAccount}) {
  // Its button is there to say why it cannot be pressed.
  const isWatched = account.type === KEYRING_CLASS.WATCH
  if (row.isMiniSignTx && !isWatched && !isAccountSupportMiniApproval(account.type)) return null
  const device = findDeviceKind(account.type)
  if (device) return <DeviceActions {...row} device={device} address={account.address} />
  const Row = isWatched || isAccountSupportDirectSign(account.type) ? SubmitActions : ProcessActions
  return <Row {...row} />
}
