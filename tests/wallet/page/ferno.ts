/** What tests and shots reach in the page as `ferno`. To reach another facade, add its line. */
export * as apisAddress from '@/core/accounts/apisAddress'
export * as cloudBackups from '@/core/backup/cloudBackups'
export {closeTab, openTab} from '@/core/browser/tabs/tabStore'
export * as apiCustomTestnet from '@/core/chains/apiCustomTestnet'
export * as services from '@/core/container'
export {changeBalances, deleteBalance, getBalance} from '@/core/database/balance/balanceCache'
export {CopyTradingBuyItemEntity} from '@/core/database/entities/CopyTradingBuyItemEntity'
export {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
export {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
export {openapi} from '@/core/foundation/api/openapi'
export {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
export {eventBus} from '@/core/foundation/events/eventBus'
export {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
export * as apiKeyring from '@/core/keyring/apis/apiKeyring'
export * as apiMnemonic from '@/core/keyring/apis/apiMnemonic'
export {secretHolder} from '@/core/keyring/secretHolder'
export * as apisLock from '@/core/lock/apisLock'
export {requestLockWalletAndBackToUnlockScreen} from '@/core/lock/autoLock/requestLockWalletAndBackToUnlockScreen'
export * as apisDapp from '@/core/provider/apisDapp'
export {sendRequest} from '@/core/provider/inApp/sendRequest'
export {importGnosisAddress} from '@/core/safe/facade/safes'
export {sendMiniTransactions} from '@/core/signing/mini/miniRequest'
export {simulatedKeystone} from '@/platform/keystone/simulatedKeystone'
export {simulatedLedger} from '@/platform/ledger/simulatedLedger'
export {simulatedOneKey} from '@/platform/onekey/simulatedOneKey'
export {actFor} from './actFor'
export {showBatchBench} from './BatchBench'
export {account, token} from './lookUp'
export {
  backToHome,
  currentParams,
  currentRoute,
  openRoute,
  openSheet,
  setTheme,
  showDapp,
  showGallerySection,
} from './steer'
export {showProviderTester, showWebViewTester} from './testers'

/**
 * Lets callbacks passed to `page.evaluate` use `ferno` without an import, which they could not
 * carry into the page. This is for the type checker alone and creates no value: until the global
 * is assigned, reading it gives undefined or throws. That is why the driver writes
 * `globalThis.ferno?.currentRoute()` while it waits for a start.
 */
declare global {
  // The type is this module itself, so a line added to the exports is known on `ferno` at once,
  // and a removed one shows up as a type error in its callers. It has to be `var`, since `let` and
  // `const` do not become properties of `globalThis`.
  var ferno: typeof import('./ferno')
}
