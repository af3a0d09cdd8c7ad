import {useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {apiKeystone} from '@/core/hardware/keystone/apiKeystone'
import {KEYSTONE} from '@/core/hardware/keystone/keystoneKind'
import type {ScannedRecord} from '@/features/scanner/KeystoneScanner'
import {t} from '@/i18n'
import {useAction} from '@/ui/hooks/useAction'
import {useShowImported} from '../steps/useShowImported'

/** Syncs the device whose record was scanned, and imports its first address. After a failure the next record counts. */
export function useKeystoneSync(onDone?: () => void) {
  const [errorText, setErrorText] = useState('')
  const showImported = useShowImported(KEYSTONE, onDone)

  async function syncAndImport(record: ScannedRecord) {
    await submit(record).catch(cause => {
      throw new Error(t('page.newAddress.keystone.scan.invalid'), {cause})
    })
    showImported(await apiKeystone.importFirstAddress())
  }

  const {run: sync} = useAction(syncAndImport, {once: true, onError: error => setErrorText(messageOf(error))})
  return {sync, errorText}
}

async function submit({type, cbor}: ScannedRecord) {
  if (type === 'crypto-hdkey') return apiKeystone.submitQRHardwareCryptoHDKey(cbor)
  if (type === 'crypto-account') return apiKeystone.submitQRHardwareCryptoAccount(cbor)
  throw new Error(`"${type}" is no sync record`)
}
