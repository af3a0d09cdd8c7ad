import {messageOf} from '@/core/foundation/errors'
import {isRecord} from '@/core/foundation/isRecord'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import {type TextIn, t} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {reportError} from '@/platform/crashReports'
import type {LedgerConnection} from './LedgerConnection'
import {LEDGER_ERROR_CODES, ledgerErrorHandler} from './ledgerErrors'

type FailureText = TextIn<'page.newAddress.ledger.error'>

export const LEDGER_SUPPORT_URL = 'https://support.ledger.com'

/** Why the app did not open, by the device's status word. */
const OPEN_FAILURES = new Map<unknown, FailureText>([
  [0x6984, 'ethereum_app_not_installed_error'],
  [0x6807, 'ethereum_app_not_installed_error'],
  [0x6985, 'ethereum_app_unconfirmed_error'],
  [0x5501, 'ethereum_app_unconfirmed_error'],
])

/** An app may need a moment to quit, but one that never does must not keep the check going. */
const MAX_QUITS = 5
const TIME_TO_CONFIRM_MS = 60_000

export interface AppCheck {
  /** Runs when the device is about to ask its person whether to open the app. */
  onOpening(): void
  /** Takes that question back. */
  signal?: AbortSignal
}

/** Brings the device into its Ethereum app. True when it was there already. */
export async function checkEthApp(connection: LedgerConnection, {onOpening, signal}: AppCheck): Promise<boolean> {
  for (let quits = 0; quits < MAX_QUITS; quits++) {
    const {appName} = await readApp(connection).catch(offerUpdate)
    if (appName === 'Ethereum') return true
    if (appName === 'BOLOS') {
      onOpening()
      await openEthApp(connection, signal)
      return false
    }
    await connection.quitApp().catch(error => fail('running_app_close_error', error))
  }
  return fail('running_app_close_error')
}

/** A device that has just been paired fails without a word at first. */
async function readApp(connection: LedgerConnection, repeats = 3): Promise<{appName: string}> {
  try {
    return await connection.getAppAndVersion()
  } catch (error) {
    if (messageOf(error) || !repeats) throw error
    return readApp(connection, repeats - 1)
  }
}

async function openEthApp(connection: LedgerConnection, signal?: AbortSignal) {
  if (signal?.aborted) fail('ethereum_app_unconfirmed_error')
  let hasGivenUp = false
  function giveUp() {
    hasGivenUp = true
    connection.disconnect()
  }
  const timer = setTimeout(giveUp, TIME_TO_CONFIRM_MS)
  signal?.addEventListener('abort', giveUp)
  try {
    await connection.openEthApp()
  } catch (error) {
    fail(hasGivenUp ? 'ethereum_app_unconfirmed_error' : whyNotOpened(error), error)
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', giveUp)
  }
}

function whyNotOpened(error: unknown): FailureText {
  return OPEN_FAILURES.get(isRecord(error) && error.statusCode) ?? 'ethereum_app_open_error'
}

function fail(text: FailureText, cause?: unknown): never {
  throw new Error(t(`page.newAddress.ledger.error.${text}`), {cause})
}

/** A device that is too old fails with the code as its message, which tells callers that the person knows. */
function offerUpdate(error: unknown): never {
  const code = ledgerErrorHandler(error)
  if (code !== LEDGER_ERROR_CODES.FIRMWARE_OR_APP_UPDATE_REQUIRED) throw error
  UpdateFirmwareAlert().catch(reportError)
  throw new Error(code, {cause: error})
}

async function UpdateFirmwareAlert() {
  const agreed = await showAlert({
    title: t('bluetooth.update_firmware_alert.title'),
    message: t('bluetooth.update_firmware_alert.message'),
    confirm: t('bluetooth.update_firmware_alert.update'),
    cancel: t('bluetooth.update_firmware_alert.cancel'),
  })
  if (agreed) await openExternalUrl(LEDGER_SUPPORT_URL)
}
