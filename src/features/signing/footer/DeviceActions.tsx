import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {isFresh} from '@/core/foundation/isFresh'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {useDeviceStatus} from '@/core/hardware/useDeviceStatus'
import {HOLDS_FOR_MS} from '@/core/signing/review'
import type {TextKey} from '@/i18n'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import type {ActionRowProps} from './ActionRowProps'
import {ProcessActions} from './ProcessActions'

const TITLES: Record<DeviceKind['hdType'], {full: TextKey; mini: TextKey}> = {
  ledger: {full: 'page.signFooterBar.ledgerSign', mini: 'page.signFooterBar.ledgerConfirm'},
  onekey: {full: 'page.signFooterBar.oneKeySign', mini: 'page.signFooterBar.oneKeyConfirm'},
  keystone: {full: 'page.signFooterBar.keystoneSign', mini: 'page.signFooterBar.confirm'},
}

/** For the account of a hardware wallet: the device is connected first, if it has to be. */
export function DeviceActions({device, address, ...row}: ActionRowProps & {device: DeviceKind; address: string}) {
  const {t} = useTranslation()
  const {ensureConnected} = useDeviceStatus(device, address)
  const Icon = getWalletIcon(device.brandName)
  // Connecting takes its time, and the phone may sleep over it. By then the price may be another, or a finding may hold
  // the request back.
  const latest = useRef(row)
  useEffect(() => {
    latest.current = row
  })

  async function submit() {
    const pressedAt = Date.now()
    if (!(await ensureConnected()) || !isFresh(pressedAt, HOLDS_FOR_MS)) return
    if (!latest.current.disabledProcess) await latest.current.onSubmit()
  }

  return (
    <ProcessActions
      {...row}
      submitText={t(TITLES[device.hdType][row.isMiniSignTx ? 'mini' : 'full'])}
      buttonIcon={<Icon width={22} height={22} />}
      onSubmit={submit}
    />
  )
}
