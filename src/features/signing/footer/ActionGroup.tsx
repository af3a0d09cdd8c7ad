import type {ComponentType} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportMiniApproval} from '@/core/accounts/accountUtils'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import type {ActionRowProps} from './ActionRowProps'
import {DeviceActions} from './DeviceActions'
import {ProcessActions} from './ProcessActions'
import {SubmitActions} from './SubmitActions'

const ROWS: Partial<Record<string, ComponentType<ActionRowProps>>> = {
  [KEYRING_CLASS.MNEMONIC]: SubmitActions,
  [KEYRING_CLASS.PRIVATE_KEY]: SubmitActions,
  [KEYRING_CLASS.WATCH]: SubmitActions,
}

/** The row of buttons for the kind of account that signs. */
export function ActionGroup({account, ...row}: ActionRowProps & {account: KeyringAccount}) {
  const signsInMini = isAccountSupportMiniApproval(account.type) || account.type === KEYRING_CLASS.WATCH
  if (row.isMiniSignTx && !signsInMini) return null
  const device = findDeviceKind(account.type)
  if (device) return <DeviceActions {...row} device={device} address={account.address} />
  const Row = ROWS[account.type] ?? ProcessActions
  return <Row {...row} />
}
