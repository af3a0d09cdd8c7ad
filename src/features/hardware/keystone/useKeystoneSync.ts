import {useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {apiKeystone} from '@/core/hardware/keystone/apiKeystone'
import {KEYSTONE} from '@/core/hardware/keystone/keystoneKind'
import type {ScannedRecord} from '@/features/scanner/KeystoneScanner'
import {t, translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {useShowImported} from '../steps/useShowImported'

/** Syncs the device whose record was scanned, and imports its first address. After a failure the next record counts. */
export function useKeystoneSync(onDone?: () => void) {
  const [errorText, setErrorText] = useState('')
  const showImported = useShowImported(KEYSTONE, onDone)

  async function syncAndImport(visit: AbortSignal, record: ScannedRecord) {
    await submit(record).catch(cause => {
      throw new Error(t('page.newAddress.keystone.scan.invalid'), {cause})
    })
    if (!visit.aborted) showImported(await apiKeystone.importFirstAddress(), visit)
  }

  const {run: sync} = useVisitAction(syncAndImport, {
    once: true,
    onError: error => setErrorText(translateMessage(messageOf(error))),
  })
  return {sync, errorText}
}

async function submit({type, cbor}: ScannedRecord) {
  if (type === 'crypto-hdkey') return apiKeystone.submitQRHardwareCryptoHDKey(cbor)
  if (type === 'crypto-account') return apiKeystone.submitQRHardwareCryptoAccount(cbor)
  throw new Error(`"${type}" is no sync record`)
}
