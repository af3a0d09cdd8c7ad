/** What tests and shots reach in the page as `ferno`. To reach another facade, add its line. */
export * as apisAddress from '@/core/accounts/apisAddress'
export {globalSetActiveDappState} from '@/core/browser/activeDappState'
export {apiCustomTestnet} from '@/core/chains/apiCustomTestnet'
export * as services from '@/core/container'
export {openapi} from '@/core/foundation/api/openapi'
export {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
export * as apiKeyring from '@/core/keyring/apis/apiKeyring'
export * as apiMnemonic from '@/core/keyring/apis/apiMnemonic'
export {secretHolder} from '@/core/keyring/secretHolder'
export {apisLock} from '@/core/lock/apisLock'
export {requestLockWalletAndBackToUnlockScreen} from '@/core/lock/autoLock/requestLockWalletAndBackToUnlockScreen'
export {apiProvider} from '@/core/provider/apiProvider'
export {apisDapp} from '@/core/provider/apisDapp'
export {account, token} from './lookUp'
export {currentRoute, openRoute, openSheet, setTheme, showDapp, showGallerySection} from './steer'

declare global {
  var ferno: typeof import('./ferno')
}
